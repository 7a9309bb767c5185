// Written by `npm run types` from the scripts in src/sql. Change those instead.

export type Json = string | number | boolean | null | { [key: string]: Json | undefined } | Json[];

/** A new row needs the columns in `Required`; those in `Computed` can't be written. */
type NewRow<Row, Required extends keyof Row, Computed extends keyof Row> = Pick<Row, Required> &
  Partial<Omit<Row, Required | Computed>> & { [Column in Computed]?: never };

/**
 * Describes a table once and derives both kinds of write from its Row. For example, Table<{ id:
 * string; name: string; sum: number }, 'name', 'sum', []> demands name in an insert, takes id as
 * an option, and refuses a value for sum in an insert and in an update.
 */
type Table<Row, Required extends keyof Row, Computed extends keyof Row, Relationships> = {
  Row: Row;
  Insert: NewRow<Row, Required, Computed>;
  /**
   * Partial also lifts the demand for the required columns, because an update names only what
   * changes. The computed ones stay never, so they can't be given a value here either.
   */
  Update: Partial<NewRow<Row, Required, Computed>>;
  /**
   * The client library reads these tuples to type nested selects, so names and columns have to
   * stay literal types and agree with the foreign keys of the database.
   */
  Relationships: Relationships;
};

/**
 * Given to createClient<Database> in backend-client.ts, where it types the table names, columns
 * and function arguments of each call. It works at compile time only: an answer that differs from
 * it is not noticed at run time.
 */
export type Database = {
  /**
   * The schema that supabase-js works with unless it is told another.
   */
  public: {
    Tables: {
      /**
       * order_id is plain text without a relationship, so a nested select can't follow it.
       * provider_name is kept as text too, which leaves the row readable without a look at
       * providers.
       */
      accepted_orders_history: Table<
        {
          /**
           * Null is a third case beside the two catalogs, so code that branches on this needs a
           * path for neither.
           */
          catalog: 'products' | 'ingredients' | null;
          /**
           * Not null, yet absent from the required names below: an insert may leave it out and the
           * database fills it in. Other non-null columns that a table neither requires nor
           * computes read the same way.
           */
          id: string;
          /**
           * Times and dates are typed as strings because the answer comes as JSON. Convert them
           * before comparing with a Date.
           */
          imported_at: string | null;
          /**
           * Json includes null already, so to the compiler Json and Json | null are one type. The
           * added null still tells a reader that the column itself may be empty.
           */
          items: Json | null;
          order_id: string;
          order_imported_by: string | null;
          organization_id: string | null;
          provider_name: string;
          total_items: number;
        },
        'order_id' | 'provider_name' | 'total_items',
        never,
        [
          {
            /**
             * The name to give as a hint in a nested select when more than one key joins the same
             * two tables.
             */
            foreignKeyName: 'accepted_orders_history_organization_id_fkey';
            columns: ['organization_id'];
            /**
             * False where several rows may point at the same target, so that the rows nested from
             * the other side form a list. Where the column is unique, as tab_id in sales, it is
             * true and the other side nests a single object.
             */
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Clocking in and clocking out are rows of their own, so a worked span has to be put
       * together from two of them. The person may be in user_id or in simple_user_id, and the
       * types allow both to be null.
       */
      attendance_logs: Table<
        {
          confidence_score: number | null;
          created_at: string;
          /**
           * An entry that carries a date here is still a row of the table, so a read may return it
           * unless something filters on this column.
           */
          deleted_at: string | null;
          edit_note: string | null;
          edited_at: string | null;
          edited_by: string | null;
          event_time: string;
          event_type: 'clock_in' | 'clock_out';
          id: string;
          organization_id: string;
          /**
           * A column beside event_time, which leaves room for the earlier time when an entry is
           * edited. Null where none was kept.
           */
          original_event_time: string | null;
          /**
           * Has a relationship to simple_users, while user_id has none: a nested select can bring
           * the name for the one, and the other has to be looked up separately.
           */
          simple_user_id: string | null;
          user_agent: string | null;
          user_id: string | null;
          verification_method: string | null;
        },
        'event_type' | 'organization_id',
        never,
        [
          {
            foreignKeyName: 'attendance_logs_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'attendance_logs_simple_user_id_fkey';
            columns: ['simple_user_id'];
            isOneToOne: false;
            referencedRelation: 'simple_users';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * The face itself has no column here, only face_id as text. created_by must be given, while
       * user_id and simple_user_id may both be left out, so a reader has to be ready for a row
       * with only one of them or none.
       */
      biometric_faces: Table<
        {
          created_at: string;
          created_by: string;
          face_id: string;
          id: string;
          organization_id: string;
          simple_user_id: string | null;
          user_agent: string | null;
          user_id: string | null;
        },
        'created_by' | 'face_id' | 'organization_id',
        never,
        [
          {
            foreignKeyName: 'biometric_faces_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'biometric_faces_simple_user_id_fkey';
            columns: ['simple_user_id'];
            isOneToOne: false;
            referencedRelation: 'simple_users';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * A consent holds for one version of the terms, so terms_version and signature are both
       * demanded. Whether somebody agreed to the present terms is a question of comparing the
       * version, not just of finding a row.
       */
      biometric_terms_consents: Table<
        {
          accepted_at: string;
          accepted_by: string;
          /**
           * An insert may leave this out, and a read still gives true or false.
           */
          checkbox_checked: boolean;
          created_at: string;
          id: string;
          organization_id: string;
          signature: string;
          simple_user_id: string | null;
          terms_version: string;
          user_agent: string | null;
          user_id: string | null;
        },
        'accepted_by' | 'organization_id' | 'signature' | 'terms_version',
        never,
        [
          {
            foreignKeyName: 'biometric_terms_consents_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'biometric_terms_consents_simple_user_id_fkey';
            columns: ['simple_user_id'];
            isOneToOne: false;
            referencedRelation: 'simple_users';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Only date has to be given. The figures are nullable, so a sum over several balances has to
       * say first what an uncounted amount is worth. The two differences come from the database: a
       * row that was read can't be sent back as it is, they have to be taken out first.
       */
      cash_balances: Table<
        {
          actual_card: number | null;
          actual_cash: number | null;
          actual_cash_local: number | null;
          actual_cash_usd: number | null;
          balanced_at: string | null;
          balanced_by: string | null;
          balanced_by_name: string | null;
          card_difference: number | null;
          cash_difference: number | null;
          currency: string | null;
          date: string;
          /**
           * A column of its own beside the rate in organizations, so a balance can be read with
           * its own rate after the organization's has changed.
           */
          exchange_rate: number | null;
          expected_card: number | null;
          expected_cash: number | null;
          expected_cash_usd: number | null;
          id: string;
          notes: string | null;
          opening_cash: number | null;
          organization_id: string | null;
          starting_cash: number | null;
        },
        'date',
        'card_difference' | 'cash_difference',
        [
          {
            foreignKeyName: 'cash_balances_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Nothing is required, so even an empty object is a valid insert to the compiler.
       * counted_cash and expected_cash are nevertheless numbers in each read, which means that the
       * database fills in what the caller left out.
       */
      cash_day_openings: Table<
        {
          cash_difference: number | null;
          counted_cash: number;
          expected_cash: number;
          id: string;
          notes: string | null;
          opened_at: string | null;
          opened_by: string | null;
          opened_by_name: string | null;
          organization_id: string | null;
          /**
           * Leads to the balance that this opening follows. Null leaves room for an opening with
           * none before it.
           */
          previous_cash_balance_id: string | null;
        },
        never,
        'cash_difference',
        [
          {
            foreignKeyName: 'cash_day_openings_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'cash_day_openings_previous_cash_balance_id_fkey';
            columns: ['previous_cash_balance_id'];
            isOneToOne: false;
            referencedRelation: 'cash_balances';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Holds its own copy of the amount and the justification and has no relationship to
       * cash_withdrawals, so a row here can outlast the withdrawal that it tells of.
       */
      cash_withdrawal_deletions_history: Table<
        {
          amount: number;
          deleted_at: string;
          deleted_by: string | null;
          id: string;
          justification: string;
          operator_name: string | null;
          organization_id: string;
          withdrawn_at: string | null;
          withdrawn_by: string | null;
          withdrawn_by_name: string | null;
        },
        'amount' | 'justification' | 'organization_id',
        never,
        [
          {
            foreignKeyName: 'cash_withdrawal_deletions_history_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Of its times, only date is required and not null; withdrawn_at and created_at may be null.
       * Code that sorts or groups withdrawals without a null case therefore has to go by date.
       */
      cash_withdrawals: Table<
        {
          amount: number;
          created_at: string | null;
          date: string;
          id: string;
          justification: string;
          operator_name: string | null;
          organization_id: string | null;
          updated_at: string | null;
          withdrawn_at: string | null;
          withdrawn_by: string | null;
        },
        'amount' | 'date' | 'justification',
        never,
        [
          {
            foreignKeyName: 'cash_withdrawals_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * address and phone are Json here but plain text in organizations, so code that prints the
       * one doesn't fit the other. Their shape is not known to the compiler and has to be narrowed
       * before use.
       */
      clients: Table<
        {
          address: Json | null;
          created_at: string | null;
          /**
           * Not null, unlike the discount in tabs, tab_items and sales, which needs a fallback
           * before it is used in a sum.
           */
          discount: number;
          email: string | null;
          id: string;
          identification: string | null;
          name: string;
          organization_id: string | null;
          phone: Json | null;
          tipo: string | null;
          updated_at: string | null;
        },
        'name',
        never,
        [
          {
            foreignKeyName: 'clients_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * The tab and the line are both nullable, so an entry may name a tab, one line of it or
       * neither. The names of product and customer are kept as text and can be shown without those
       * rows. Only the percentage is demanded; discount_amount is filled in by the database when
       * it is left out.
       */
      discount_application_history: Table<
        {
          applied_at: string;
          applied_by: string | null;
          discount_amount: number;
          discount_percent: number;
          id: string;
          operator_name: string | null;
          organization_id: string;
          product_name: string | null;
          tab_customer_name: string | null;
          tab_id: string | null;
          tab_item_id: string | null;
        },
        'discount_percent' | 'organization_id',
        never,
        [
          {
            foreignKeyName: 'discount_application_history_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'discount_application_history_tab_id_fkey';
            columns: ['tab_id'];
            isOneToOne: false;
            referencedRelation: 'tabs';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'discount_application_history_tab_item_id_fkey';
            columns: ['tab_item_id'];
            isOneToOne: false;
            referencedRelation: 'tab_items';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Keeps the content to print as Json beside the id of the tab. One tab may have several such
       * rows, so a reader can't expect a single one per tab.
       */
      dispatch_reprints: Table<
        {
          created_at: string;
          id: string;
          organization_id: string;
          print_data: Json;
          tab_id: string;
        },
        'organization_id' | 'print_data' | 'tab_id',
        never,
        [
          {
            foreignKeyName: 'dispatch_reprints_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'dispatch_reprints_tab_id_fkey';
            columns: ['tab_id'];
            isOneToOne: false;
            referencedRelation: 'tabs';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Apart from product_categories and product_modifier_categories. The ids of the three are
       * all strings to the compiler, so the variable's name is what has to keep them from being
       * mixed up.
       */
      ingredient_categories: Table<
        {
          created_at: string | null;
          id: string;
          name: string;
          organization_id: string;
          updated_at: string | null;
        },
        'name' | 'organization_id',
        never,
        [
          {
            foreignKeyName: 'ingredient_categories_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Sorted in two ways at once: category is one of two fixed words and required, while
       * category_id leads to a row of ingredient_categories and may be null.
       */
      ingredients: Table<
        {
          /**
           * A nullable boolean has three values. In SQL a filter for false doesn't find the rows
           * with null, so a query that wants both has to ask for both.
           */
          avoid_tracking: boolean | null;
          category: 'food' | 'drink';
          category_id: string | null;
          cost: number | null;
          created_at: string | null;
          id: string;
          minimum_stock_level: number | null;
          name: string;
          notes: string | null;
          organization_id: string;
          provider_code: string | null;
          provider_id: string | null;
          sku: string | null;
          /**
           * Null and 0 are different answers. With stock ?? 0, an ingredient without a figure
           * would look like one that has run out.
           */
          stock: number | null;
          /**
           * Narrower than the unit in inventory_losses, which also knows 'kg'. A value from there
           * can't be assigned here without a check.
           */
          unit: 'g' | 'oz' | 'unit';
          updated_at: string | null;
        },
        'category' | 'name' | 'organization_id' | 'unit',
        never,
        [
          {
            foreignKeyName: 'ingredients_category_id_fkey';
            columns: ['category_id'];
            isOneToOne: false;
            referencedRelation: 'ingredient_categories';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'ingredients_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'ingredients_provider_id_fkey';
            columns: ['provider_id'];
            isOneToOne: false;
            referencedRelation: 'providers';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * item_type tells whether product_id or ingredient_id is the one to look at. The types don't
       * tie them together, and both may be null; item_name is required, so a loss can be shown in
       * any case.
       */
      inventory_losses: Table<
        {
          id: string;
          ingredient_id: string | null;
          item_name: string;
          item_type: 'product' | 'ingredient';
          note: string | null;
          organization_id: string;
          product_id: string | null;
          quantity: number;
          reported_at: string;
          reported_by: string | null;
          reported_by_name: string | null;
          source: 'catalog' | 'tab';
          tab_customer_name: string | null;
          tab_id: string | null;
          unit: 'unit' | 'kg' | 'g' | 'oz';
          /**
           * Not null, while unit_price may be. With quantity 3 and unit_cost 200 the loss at cost
           * is 600; with null in unit_price, what the sale would have brought stays unknown.
           */
          unit_cost: number;
          unit_price: number | null;
        },
        'item_name' | 'item_type' | 'organization_id' | 'quantity' | 'source' | 'unit',
        never,
        [
          {
            foreignKeyName: 'inventory_losses_ingredient_id_fkey';
            columns: ['ingredient_id'];
            isOneToOne: false;
            referencedRelation: 'ingredients';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'inventory_losses_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'inventory_losses_product_id_fkey';
            columns: ['product_id'];
            isOneToOne: false;
            referencedRelation: 'products';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'inventory_losses_tab_id_fkey';
            columns: ['tab_id'];
            isOneToOne: false;
            referencedRelation: 'tabs';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Name, quantity and notes stand in the row itself, and product_id and tab_item_id may be
       * null, so a kitchen line can be shown without its tab line. A line may also hang below
       * another one of this same table through parent_kitchen_ticket_item_id.
       */
      kitchen_ticket_items: Table<
        {
          cancelled_quantity: number;
          created_at: string;
          delivered_at: string | null;
          id: string;
          /**
           * No relationship is declared for it, although tab_items has a column of the same name.
           * A nested select from here to the tab line goes by tab_item_id.
           */
          kitchen_line_id: string | null;
          kitchen_ticket_id: string;
          notes: string | null;
          organization_id: string;
          parent_kitchen_ticket_item_id: string | null;
          product_id: string | null;
          product_name: string;
          quantity: number;
          ready_at: string | null;
          started_at: string | null;
          /**
           * Has no 'cancelled', which a ticket has. Code that handles both kinds of status needs
           * that case for the ticket alone.
           */
          status: 'pending' | 'preparing' | 'ready' | 'delivered';
          tab_item_id: string | null;
        },
        'kitchen_ticket_id' | 'organization_id' | 'product_name' | 'quantity',
        never,
        [
          {
            foreignKeyName: 'kitchen_ticket_items_kitchen_ticket_id_fkey';
            columns: ['kitchen_ticket_id'];
            isOneToOne: false;
            referencedRelation: 'kitchen_tickets';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'kitchen_ticket_items_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            /**
             * Both ends of this key are in the same table, so a nested select has to name the
             * column or the key to say whether it wants the parent or the children.
             */
            foreignKeyName: 'kitchen_ticket_items_parent_kitchen_ticket_item_id_fkey';
            columns: ['parent_kitchen_ticket_item_id'];
            isOneToOne: false;
            referencedRelation: 'kitchen_ticket_items';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'kitchen_ticket_items_product_id_fkey';
            columns: ['product_id'];
            isOneToOne: false;
            referencedRelation: 'products';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'kitchen_ticket_items_tab_item_id_fkey';
            columns: ['tab_item_id'];
            isOneToOne: false;
            referencedRelation: 'tab_items';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Belongs to a tab without exception, since tab_id is required and not null. The key is not
       * one to one, so a tab may have several tickets, and its kitchen state has to be gathered
       * from all of them.
       */
      kitchen_tickets: Table<
        {
          cancelled_at: string | null;
          created_at: string;
          delivered_at: string | null;
          id: string;
          organization_id: string;
          ready_at: string | null;
          started_at: string | null;
          /**
           * The types tie no stage to its time: a ticket may be 'ready' and still have null in
           * ready_at as far as the compiler knows. Check the time itself before computing how long
           * something took.
           */
          status: 'pending' | 'preparing' | 'ready' | 'delivered' | 'cancelled';
          tab_id: string;
          updated_at: string;
        },
        'organization_id' | 'tab_id',
        never,
        [
          {
            foreignKeyName: 'kitchen_tickets_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'kitchen_tickets_tab_id_fkey';
            columns: ['tab_id'];
            isOneToOne: false;
            referencedRelation: 'tabs';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Has no id of its own, so a row can only be named by its columns, such as tab_item_id
       * together with article_id. article_id has no relationship, and the row doesn't say which
       * table it belongs to.
       */
      missing_line_stock: Table<
        { amount: number; article_id: string; tab_item_id: string },
        'amount' | 'article_id' | 'tab_item_id',
        never,
        [
          {
            foreignKeyName: 'missing_line_stock_tab_item_id_fkey';
            columns: ['tab_item_id'];
            isOneToOne: false;
            referencedRelation: 'tab_items';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Ties a user to an organization. Apart from user_id, what matters for access may be null:
       * the organization, the role and is_active. A comparison such as role === 'admin' counts
       * null as no admin; a negated one would let it through.
       */
      organization_memberships: Table<
        {
          has_accepted_biometric_terms: boolean;
          has_biometrics_enrolled: boolean;
          id: string;
          is_active: boolean | null;
          joined_at: string | null;
          organization_id: string | null;
          /**
           * The keys in this Json are not known to the compiler, so a misspelled permission is
           * found only by a check at run time.
           */
          permission_overrides: Json;
          role: 'admin' | 'manager' | 'cashier' | 'accountant' | null;
          user_id: string;
        },
        'user_id',
        never,
        [
          {
            foreignKeyName: 'organization_memberships_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * expires_at is required, so each message has an end. is_active is a separate column: a
       * message may be active and past its date, so whoever shows messages has to look at both.
       */
      organization_messages: Table<
        {
          created_at: string | null;
          created_by: string | null;
          expires_at: string;
          id: string;
          is_active: boolean | null;
          is_urgent: boolean | null;
          message_text: string;
          organization_id: string | null;
          updated_at: string | null;
        },
        'expires_at' | 'message_text',
        never,
        [
          {
            foreignKeyName: 'organization_messages_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * The tables on the floor point here with organization_id and id together, not with the id
       * alone.
       */
      organization_rooms: Table<
        {
          created_at: string;
          id: string;
          is_active: boolean;
          name: string;
          organization_id: string;
          updated_at: string;
        },
        'name' | 'organization_id',
        never,
        [
          {
            foreignKeyName: 'organization_rooms_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * The position and size have to come with each new table, while tabs_ids may be left out and
       * is an array in each read. number is not null but name may be, so a label can fall back on
       * the number.
       */
      organization_tables: Table<
        {
          assigned_tab_id: string | null;
          created_at: string;
          height: number;
          id: string;
          name: string | null;
          number: number;
          organization_id: string;
          position_x: number;
          position_y: number;
          room_id: string | null;
          /**
           * Postgres can't put a foreign key on the elements of an array, so an id in here may
           * name a tab that no longer exists. assigned_tab_id is backed by a key.
           */
          tabs_ids: string[];
          updated_at: string;
          width: number;
        },
        'height' | 'number' | 'organization_id' | 'position_x' | 'position_y' | 'width',
        never,
        [
          {
            /**
             * tabs has a key of its own to this table, table_id, so two keys join them. A nested
             * select between the two has to name the one that it means.
             */
            foreignKeyName: 'organization_tables_assigned_tab_id_fkey';
            columns: ['assigned_tab_id'];
            isOneToOne: false;
            referencedRelation: 'tabs';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'organization_tables_org_room_fkey';
            /**
             * The two columns are one key, so a table can't be put into a room of another
             * organization: organization A with a room of B finds no row to point at. room_id may
             * be null for a table without a room.
             */
            columns: ['organization_id', 'room_id'];
            isOneToOne: false;
            referencedRelation: 'organization_rooms';
            referencedColumns: ['organization_id', 'id'];
          },
          {
            foreignKeyName: 'organization_tables_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Where the organization_id of other tables leads; it points nowhere itself, hence the empty
       * list of relationships. Only name and slug are needed for a new one, so code that reads
       * rates, currency or opening hours has to cope with null.
       */
      organizations: Table<
        {
          address: string | null;
          created_at: string | null;
          currency: string | null;
          digital_invoices_enabled: boolean | null;
          email: string | null;
          exchange_rate: number | null;
          id: string;
          is_active: boolean | null;
          /**
           * sales has columns of the same name for this rate and for service_charge_rate. An old
           * sale can therefore be read with its own rates, which may differ from those that hold
           * here now.
           */
          iva_rate: number | null;
          mh_api_key: string | null;
          name: string;
          phone: string | null;
          reservation_closed_dates: string[] | null;
          /**
           * Weekdays are numbers while the closed dates are text, so one day has to be put into
           * both forms to be looked up in the two lists.
           */
          reservation_closed_weekdays: number[] | null;
          reservation_closes_at: string | null;
          reservation_image_path: string | null;
          reservation_max_pax_per_hour: number | null;
          reservation_opens_at: string | null;
          service_charge_rate: number | null;
          settings: Json | null;
          slogan: string | null;
          /**
           * The functions for public reservations take this slug in place of the id, so a changed
           * slug also changes what their callers have to send.
           */
          slug: string;
          tax_rate: number | null;
          timezone: string | null;
          updated_at: string | null;
        },
        'name' | 'slug',
        never,
        []
      >;
      payment_methods: Table<
        {
          created_at: string | null;
          /**
           * A number without a relationship, whereas the ids of this table are strings. It can't
           * be compared with id, nor followed by a nested select.
           */
          default_payment_method_id: number | null;
          icon: string;
          id: string;
          is_active: boolean | null;
          name: string;
          organization_id: string | null;
        },
        'icon' | 'name',
        never,
        [
          {
            foreignKeyName: 'payment_methods_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * A queue of things to print. A new job says its duty, its printer and its template; the
       * status may be left to the database. list_fresh_print_jobs reads these rows and
       * claim_print_job returns them, with claimed_by null where no device has taken the job.
       */
      print_jobs: Table<
        {
          claimed_by: string | null;
          created_at: string;
          duty: 'kitchen' | 'bar' | 'cashier';
          error: string | null;
          id: string;
          organization_id: string;
          /**
           * Printers have no table here, so this is plain text without a key. print_stations names
           * printers in the same way, in its printer_ids.
           */
          printer_id: string;
          status: 'pending' | 'printing' | 'printed' | 'failed' | 'expired';
          template: Json;
          updated_at: string;
        },
        'duty' | 'organization_id' | 'printer_id' | 'template',
        never,
        [
          {
            foreignKeyName: 'print_jobs_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * last_seen_at is not null, so the age of each station can be computed without a special
       * case. A row alone doesn't say that its device is running; that has to be judged by the
       * time.
       */
      print_stations: Table<
        {
          device_id: string;
          id: string;
          last_seen_at: string;
          organization_id: string;
          printer_ids: string[];
        },
        'device_id' | 'organization_id',
        never,
        [
          {
            foreignKeyName: 'print_stations_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * print_in_bar and print_in_kitchen are two independent flags, so a category may go to one
       * place, to both or to neither. Each may be null as well, and the code that sends orders to
       * print has to give that a meaning.
       */
      product_categories: Table<
        {
          activity_code: string | null;
          cabys_code: string | null;
          cabys_tax: number | null;
          created_at: string | null;
          id: string;
          name: string;
          organization_id: string | null;
          print_in_bar: boolean | null;
          print_in_kitchen: boolean | null;
          show_in_sales: boolean | null;
          updated_at: string | null;
        },
        'name',
        never,
        [
          {
            foreignKeyName: 'product_categories_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * One set of choices inside a configuration, found through product_configuration_id. It has
       * no organization_id, so a query has to go by way of the configuration to learn whose it is.
       */
      product_configuration_groups: Table<
        {
          created_at: string;
          id: string;
          label: string | null;
          /**
           * The same three modes as in product_promotion_groups, which lets one piece of code
           * handle both kinds. A new mode has to be added to both if that is to remain so.
           */
          mode: 'fixed' | 'choose' | 'same_product';
          product_configuration_id: string;
          required_units: number;
          updated_at: string;
        },
        'mode' | 'product_configuration_id',
        never,
        [
          {
            foreignKeyName: 'product_configuration_groups_product_configuration_id_fkey';
            columns: ['product_configuration_id'];
            isOneToOne: false;
            referencedRelation: 'product_configurations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * The options of a configuration are ingredients and have both a quantity and a
       * default_quantity. Those of a promotion are products and have only the latter, so the two
       * kinds of option can't be mapped by the same lines.
       */
      product_configuration_options: Table<
        {
          created_at: string;
          default_quantity: number;
          group_id: string;
          id: string;
          ingredient_id: string;
          quantity: number;
          updated_at: string;
        },
        'group_id' | 'ingredient_id',
        never,
        [
          {
            foreignKeyName: 'product_configuration_options_group_id_fkey';
            columns: ['group_id'];
            isOneToOne: false;
            referencedRelation: 'product_configuration_groups';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'product_configuration_options_ingredient_id_fkey';
            columns: ['ingredient_id'];
            isOneToOne: false;
            referencedRelation: 'ingredients';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * The groups hang on this row and the options on the groups, so reading a whole definition
       * takes a select nested two levels deep.
       */
      product_configurations: Table<
        {
          created_at: string;
          id: string;
          is_active: boolean;
          organization_id: string;
          product_id: string;
          updated_at: string;
        },
        'organization_id' | 'product_id',
        never,
        [
          {
            foreignKeyName: 'product_configurations_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'product_configurations_product_id_fkey';
            columns: ['product_id'];
            /**
             * A product has at most one configuration, so seen from products it nests as one
             * object. An inactive one takes that place too: a second insert for the same product
             * fails, and the existing row has to be switched on instead.
             */
            isOneToOne: true;
            referencedRelation: 'products';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * One ingredient in the recipe of a product. There is no unit here, so quantity has to be
       * read in the unit of the ingredient: 20 of something measured in 'g' makes 60 g for three
       * portions.
       */
      product_ingredients: Table<
        {
          created_at: string | null;
          id: string;
          ingredient_id: string;
          organization_id: string;
          product_id: string;
          quantity: number;
          updated_at: string | null;
        },
        'ingredient_id' | 'organization_id' | 'product_id' | 'quantity',
        never,
        [
          {
            foreignKeyName: 'product_ingredients_ingredient_id_fkey';
            columns: ['ingredient_id'];
            isOneToOne: false;
            referencedRelation: 'ingredients';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'product_ingredients_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'product_ingredients_product_id_fkey';
            columns: ['product_id'];
            isOneToOne: false;
            referencedRelation: 'products';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Two tables lead here: a modifier by its category_id, and a product by its
       * default_modifier_category_id. Whoever removes a category has both to think of.
       */
      product_modifier_categories: Table<
        {
          created_at: string | null;
          id: string;
          name: string;
          organization_id: string;
          updated_at: string | null;
        },
        'name' | 'organization_id',
        never,
        [
          {
            foreignKeyName: 'product_modifier_categories_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * The counterpart of product_ingredients for a modifier, with modifier_id in place of
       * product_id. What one ordered line uses up may therefore have to be gathered from two
       * tables.
       */
      product_modifier_ingredients: Table<
        {
          created_at: string | null;
          id: string;
          ingredient_id: string;
          modifier_id: string;
          organization_id: string;
          quantity: number;
          updated_at: string | null;
        },
        'ingredient_id' | 'modifier_id' | 'organization_id' | 'quantity',
        never,
        [
          {
            foreignKeyName: 'product_modifier_ingredients_ingredient_id_fkey';
            columns: ['ingredient_id'];
            isOneToOne: false;
            referencedRelation: 'ingredients';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'product_modifier_ingredients_modifier_id_fkey';
            columns: ['modifier_id'];
            isOneToOne: false;
            referencedRelation: 'product_modifiers';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'product_modifier_ingredients_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * type is free text that may be null, not a union, so a switch over it needs a default
       * branch. price may be left out of an insert and is a number in each read.
       */
      product_modifiers: Table<
        {
          category_id: string | null;
          created_at: string | null;
          id: string;
          name: string;
          notes: string | null;
          organization_id: string | null;
          price: number;
          type: string | null;
          updated_at: string | null;
        },
        'name',
        never,
        [
          {
            foreignKeyName: 'product_modifiers_category_id_fkey';
            columns: ['category_id'];
            isOneToOne: false;
            referencedRelation: 'product_modifier_categories';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'product_modifiers_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Hangs on product_promotion_id, otherwise with the same columns as the groups of a
       * configuration. The ids of the two kinds of parent must not be exchanged, though both are
       * strings.
       */
      product_promotion_groups: Table<
        {
          created_at: string;
          id: string;
          label: string | null;
          mode: 'fixed' | 'choose' | 'same_product';
          product_promotion_id: string;
          required_units: number;
          updated_at: string;
        },
        'mode' | 'product_promotion_id',
        never,
        [
          {
            foreignKeyName: 'product_promotion_groups_product_promotion_id_fkey';
            columns: ['product_promotion_id'];
            isOneToOne: false;
            referencedRelation: 'product_promotions';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * component_product_id is a product inside the bundle. The bundle is a product as well,
       * named by promo_product_id in product_promotions, so both ends of a promotion lead to the
       * same table.
       */
      product_promotion_options: Table<
        {
          component_product_id: string;
          created_at: string;
          default_quantity: number;
          group_id: string;
          id: string;
          updated_at: string;
        },
        'component_product_id' | 'group_id',
        never,
        [
          {
            foreignKeyName: 'product_promotion_options_component_product_id_fkey';
            columns: ['component_product_id'];
            isOneToOne: false;
            referencedRelation: 'products';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'product_promotion_options_group_id_fkey';
            columns: ['group_id'];
            isOneToOne: false;
            referencedRelation: 'product_promotion_groups';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Carries no name or price: those belong to the product behind promo_product_id. To show a
       * bundle, both rows are needed.
       */
      product_promotions: Table<
        {
          created_at: string;
          id: string;
          is_active: boolean;
          organization_id: string;
          promo_product_id: string;
          updated_at: string;
        },
        'organization_id' | 'promo_product_id',
        never,
        [
          {
            foreignKeyName: 'product_promotions_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'product_promotions_promo_product_id_fkey';
            columns: ['promo_product_id'];
            /**
             * As with configurations, a product can be the bundle of one promotion at most,
             * whether that is active or not.
             */
            isOneToOne: true;
            referencedRelation: 'products';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * category is required free text here, not the two fixed words that ingredients has, and it
       * stands beside a nullable category_id. is_pinned, is_composite and is_sold_by_weight are
       * plain booleans, while is_enabled and avoid_tracking may also be null.
       */
      products: Table<
        {
          /**
           * Null and an empty array both fit, and they are not the same to a test such as
           * includes, which fails on null. A reader has to decide on each.
           */
          available_weekdays: number[] | null;
          avoid_tracking: boolean | null;
          category: string;
          category_id: string | null;
          cost: number | null;
          created_at: string | null;
          default_modifier_category_id: string | null;
          id: string;
          is_composite: boolean;
          is_enabled: boolean | null;
          is_pinned: boolean;
          /**
           * A line of such a product can carry its weight in weight_kg of tab_items, apart from
           * its quantity.
           */
          is_sold_by_weight: boolean;
          minimum_stock_level: number | null;
          name: string;
          notes: string | null;
          organization_id: string | null;
          price: number;
          provider_code: string | null;
          provider_id: string | null;
          sku: string | null;
          stock: number | null;
          updated_at: string | null;
        },
        'category' | 'name' | 'price',
        never,
        [
          {
            foreignKeyName: 'products_category_id_fkey';
            columns: ['category_id'];
            isOneToOne: false;
            referencedRelation: 'product_categories';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'products_default_modifier_category_id_fkey';
            columns: ['default_modifier_category_id'];
            isOneToOne: false;
            referencedRelation: 'product_modifier_categories';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'products_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'products_provider_id_fkey';
            columns: ['provider_id'];
            isOneToOne: false;
            referencedRelation: 'providers';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * The id has to come with the insert, as in provider_orders and register_writes; the
       * database doesn't make one up. validateConnection reads one id from this table to find out
       * whether a project answers, so renaming it would affect that check too.
       */
      profiles: Table<
        {
          created_at: string | null;
          full_name: string;
          id: string;
          updated_at: string | null;
          username: string;
        },
        'full_name' | 'id' | 'username',
        never,
        []
      >;
      /**
       * xml holds a whole document as text. A list that selects all columns fetches it for each
       * row, so naming the needed columns keeps the answer small. The id is required in an insert.
       */
      provider_orders: Table<
        {
          id: string;
          invoice_clave: string;
          organization_id: string | null;
          provider_name: string | null;
          provider_tax_id: string | null;
          received_in: string | null;
          retrieved_at: string | null;
          synced_at: string | null;
          total: number | null;
          xml: string;
        },
        'id' | 'invoice_clave' | 'xml',
        never,
        [
          {
            foreignKeyName: 'provider_orders_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * products and ingredients both lead here by provider_id, which is how a provider can still
       * be in use when useDeleteProvider tries to remove it. Only the name is required.
       */
      providers: Table<
        {
          bank: string | null;
          bank_account_number: string | null;
          created_at: string | null;
          email: string | null;
          id: string;
          name: string;
          notes: string | null;
          organization_id: string | null;
          phone: string | null;
          updated_at: string | null;
        },
        'name',
        never,
        [
          {
            foreignKeyName: 'providers_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * The id is chosen by the caller, so a write that is sent again after its answer got lost
       * can carry the same one and be recognized. result has room for what the write gave; null
       * there is a valid state and doesn't by itself mean a failure.
       */
      register_writes: Table<
        {
          created_at: string;
          id: string;
          kind: string;
          organization_id: string;
          result: Json | null;
        },
        'id' | 'kind' | 'organization_id',
        never,
        [
          {
            foreignKeyName: 'register_writes_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Has a start but no end, and refers to no table or room. How long a party stays and where
       * it sits can't be read from this row. pax is required, while phone may be null.
       */
      reservations: Table<
        {
          allergies: string | null;
          created_at: string;
          created_by: string | null;
          customer_name: string;
          id: string;
          organization_id: string;
          pax: number;
          phone: string | null;
          starts_at: string;
          updated_at: string;
        },
        'customer_name' | 'organization_id' | 'pax' | 'starts_at',
        never,
        [
          {
            foreignKeyName: 'reservations_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Stores its amounts as figures of its own instead of leaving them to be worked out from the
       * lines, and only customer_name, subtotal and total are demanded. A sale may also stand
       * without a tab, since tab_id can be null.
       */
      sales: Table<
        {
          card_last_four_digits: string | null;
          customer_name: string;
          discount: number | null;
          document_attempt: string | null;
          document_due_at: string | null;
          id: string;
          invoice_id: string | null;
          iva: number | null;
          iva_rate: number | null;
          organization_id: string | null;
          payment_method_id: string | null;
          /**
           * A Json column that shares its name with the table payment_methods. The key to that
           * table starts from payment_method_id alone, so a nested select doesn't see what is
           * listed in here.
           */
          payment_methods: Json | null;
          recorded_at: string | null;
          sale_date: string | null;
          service_charge: number | null;
          service_charge_rate: number | null;
          sinpe_photo_url: string | null;
          /**
           * Who sold it may be told in three ways: by this id, by sold_by_simple_user_id or by
           * sold_by_name. Only the simple user has a relationship, and the name can be shown
           * without a second read.
           */
          sold_by: string | null;
          sold_by_name: string | null;
          sold_by_simple_user_id: string | null;
          subtotal: number;
          tab_id: string | null;
          /**
           * Not null, unlike discount, iva and service_charge. Adding up those three needs a
           * fallback such as ?? 0; this one doesn't.
           */
          tip: number;
          total: number;
        },
        'customer_name' | 'subtotal' | 'total',
        never,
        [
          {
            foreignKeyName: 'sales_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'sales_payment_method_id_fkey';
            columns: ['payment_method_id'];
            isOneToOne: false;
            referencedRelation: 'payment_methods';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'sales_sold_by_simple_user_id_fkey';
            columns: ['sold_by_simple_user_id'];
            isOneToOne: false;
            referencedRelation: 'simple_users';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'sales_tab_id_fkey';
            columns: ['tab_id'];
            /**
             * A tab has at most one sale: a second insert with the same tab_id fails. Sales with
             * null there don't collide, because Postgres by default treats nulls in a unique
             * column as different.
             */
            isOneToOne: true;
            referencedRelation: 'tabs';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Has the same counted and expected figures as cash_balances, but for a span between
       * start_time and end_time, both required. Several closures may lead to one balance by
       * cash_balance_id, so adding the figures of both tables would count the same money twice.
       */
      shift_closures: Table<
        {
          actual_card: number | null;
          actual_cash: number | null;
          actual_cash_local: number | null;
          actual_cash_usd: number | null;
          balanced_at: string | null;
          card_difference: number | null;
          /**
           * May be null, so a closure can exist before or without a balance that it belongs to.
           */
          cash_balance_id: string | null;
          cash_difference: number | null;
          closed_at: string | null;
          closed_by: string | null;
          closed_by_name: string | null;
          currency: string | null;
          date: string;
          end_time: string;
          exchange_rate: number | null;
          expected_card: number | null;
          expected_cash: number | null;
          expected_cash_usd: number | null;
          id: string;
          notes: string | null;
          opening_cash: number | null;
          organization_id: string | null;
          start_time: string;
          starting_cash: number | null;
        },
        'date' | 'end_time' | 'start_time',
        'card_difference' | 'cash_difference',
        [
          {
            foreignKeyName: 'shift_closures_cash_balance_id_fkey';
            columns: ['cash_balance_id'];
            isOneToOne: false;
            referencedRelation: 'cash_balances';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'shift_closures_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * created_by is not null and yet not required, so the database supplies it when the caller
       * doesn't. has_biometrics_enrolled and has_accepted_biometric_terms are separate flags, as
       * in organization_memberships.
       */
      simple_users: Table<
        {
          created_at: string;
          created_by: string;
          has_accepted_biometric_terms: boolean;
          has_biometrics_enrolled: boolean;
          id: string;
          is_active: boolean;
          organization_id: string;
          permission_overrides: Json;
          pin: string;
          /**
           * Two of the four roles that a membership can have. A membership's role therefore
           * doesn't fit here without a check, while this one fits there.
           */
          role: 'cashier' | 'manager';
          updated_at: string;
          username: string;
        },
        'organization_id' | 'pin' | 'username',
        never,
        [
          {
            foreignKeyName: 'simple_users_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * tab_id has no relationship, so the row can keep the id of a tab that is gone. Its lines
       * would be gone from tab_items too, which is what items_snapshot is of use for; it may be
       * null, so a reader can't rely on it.
       */
      tab_deletions_history: Table<
        {
          deleted_at: string;
          deleted_by: string | null;
          id: string;
          items_count: number;
          items_snapshot: Json | null;
          operator_name: string | null;
          organization_id: string;
          tab_customer_name: string | null;
          tab_id: string | null;
          tab_total: number | null;
        },
        'organization_id',
        never,
        [
          {
            foreignKeyName: 'tab_deletions_history_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * What was chosen for one line of a configurable product. The ingredient's name is in the
       * row beside its id, so the choice can be shown as it was made even after the ingredient was
       * renamed.
       */
      tab_item_configuration_components: Table<
        {
          created_at: string;
          id: string;
          ingredient_id: string;
          ingredient_name: string;
          quantity: number;
          tab_item_id: string;
        },
        'ingredient_id' | 'ingredient_name' | 'quantity' | 'tab_item_id',
        never,
        [
          {
            foreignKeyName: 'tab_item_configuration_components_ingredient_id_fkey';
            columns: ['ingredient_id'];
            isOneToOne: false;
            referencedRelation: 'ingredients';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'tab_item_configuration_components_tab_item_id_fkey';
            columns: ['tab_item_id'];
            isOneToOne: false;
            referencedRelation: 'tab_items';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Unlike the history of whole tabs, this one has a key to tabs. product_name and
       * removed_quantity are required, so an entry can be read when product_id is null.
       */
      tab_item_deletions_history: Table<
        {
          deleted_at: string;
          deleted_by: string | null;
          /**
           * Tells a line that went from one that got smaller. Going from 5 to 3 would be
           * 'quantity_reduced' with 2 in removed_quantity.
           */
          event_type: 'item_deleted' | 'quantity_reduced';
          id: string;
          operator_name: string | null;
          organization_id: string;
          product_id: string | null;
          product_name: string;
          removed_amount: number | null;
          removed_quantity: number;
          tab_customer_name: string | null;
          tab_id: string | null;
        },
        'organization_id' | 'product_name' | 'removed_quantity',
        never,
        [
          {
            foreignKeyName: 'tab_item_deletions_history_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'tab_item_deletions_history_product_id_fkey';
            columns: ['product_id'];
            isOneToOne: false;
            referencedRelation: 'products';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'tab_item_deletions_history_tab_id_fkey';
            columns: ['tab_id'];
            isOneToOne: false;
            referencedRelation: 'tabs';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * Name and price are held by the line itself, and modifier_id may be null. What a line costs
       * can thus be worked out without product_modifiers, whose price may have changed since.
       */
      tab_item_modifiers: Table<
        {
          created_at: string;
          id: string;
          modifier_id: string | null;
          name: string;
          organization_id: string;
          price: number;
          tab_item_id: string;
        },
        'name' | 'organization_id' | 'tab_item_id',
        never,
        [
          {
            foreignKeyName: 'tab_item_modifiers_modifier_id_fkey';
            columns: ['modifier_id'];
            isOneToOne: false;
            referencedRelation: 'product_modifiers';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'tab_item_modifiers_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'tab_item_modifiers_tab_item_id_fkey';
            columns: ['tab_item_id'];
            isOneToOne: false;
            referencedRelation: 'tab_items';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * The same as the components of a configuration, but with products in place of ingredients:
       * component_product_id is what went into the bundle, and the bundle itself is the line
       * behind tab_item_id.
       */
      tab_item_promotion_components: Table<
        {
          component_product_id: string;
          created_at: string;
          id: string;
          product_name: string;
          quantity: number;
          tab_item_id: string;
        },
        'component_product_id' | 'product_name' | 'quantity' | 'tab_item_id',
        never,
        [
          {
            foreignKeyName: 'tab_item_promotion_components_component_product_id_fkey';
            columns: ['component_product_id'];
            isOneToOne: false;
            referencedRelation: 'products';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'tab_item_promotion_components_tab_item_id_fkey';
            columns: ['tab_item_id'];
            isOneToOne: false;
            referencedRelation: 'tab_items';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * product_name, product_category and unit_price are required while product_id may be null,
       * so a line can be read and charged from its own columns. A changed price in products has no
       * column to reach here except by a write to unit_price.
       */
      tab_items: Table<
        {
          category_id: string | null;
          created_at: string | null;
          customer_position: number | null;
          discount: number | null;
          id: string;
          kitchen_line_id: string | null;
          notes: string | null;
          organization_id: string | null;
          product_category: string;
          product_id: string | null;
          product_name: string;
          /**
           * May be null, although the kitchen's copy of a line has a quantity that may not.
           * Multiplying it by a price needs a fallback first.
           */
          quantity: number | null;
          tab_id: string | null;
          unit_price: number;
          /**
           * The weight has a column of its own, so quantity need not hold fractions of a kilo.
           * change_tab_line takes the two apart as well.
           */
          weight_kg: number | null;
        },
        'product_category' | 'product_name' | 'unit_price',
        never,
        [
          {
            foreignKeyName: 'tab_items_category_id_fkey';
            columns: ['category_id'];
            isOneToOne: false;
            referencedRelation: 'product_categories';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'tab_items_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'tab_items_product_id_fkey';
            columns: ['product_id'];
            isOneToOne: false;
            referencedRelation: 'products';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'tab_items_tab_id_fkey';
            columns: ['tab_id'];
            isOneToOne: false;
            referencedRelation: 'tabs';
            referencedColumns: ['id'];
          },
        ]
      >;
      /**
       * A new tab needs nothing but customer_name. source_type tells a tab of the register from
       * one that came from outside, and it is not null, so it is a firmer test than whether
       * external_order_id is filled.
       */
      tabs: Table<
        {
          created_at: string | null;
          created_by: string | null;
          customer_name: string;
          discount: number | null;
          external_metadata: Json | null;
          external_order_id: string | null;
          /**
           * The stage of an outside order, not whether the tab is open, which is in is_open. It
           * shares some words with the kitchen's status but is another type: 'accepted' and
           * 'completed' are unknown there, and 'delivered' is unknown here.
           */
          external_order_status:
            | 'pending'
            | 'accepted'
            | 'preparing'
            | 'ready'
            | 'completed'
            | 'cancelled'
            | null;
          id: string;
          invoice_number: string | null;
          is_credit: boolean | null;
          /**
           * Can be null, which a query for is_open = true leaves out, just as one for false does.
           */
          is_open: boolean | null;
          is_quick_sale: boolean;
          is_takeaway: boolean;
          iva_disabled: boolean | null;
          organization_id: string | null;
          party_size: number | null;
          server_name: string | null;
          service_charge_disabled: boolean;
          source_type: 'pos' | 'external';
          /**
           * One of two keys between tabs and tables, the other being assigned_tab_id. Moving a tab
           * touches both sides, and assign_tabs_to_table_atomic takes the table and its tabs
           * together in one call.
           */
          table_id: string | null;
          updated_at: string | null;
        },
        'customer_name',
        never,
        [
          {
            foreignKeyName: 'tabs_organization_id_fkey';
            columns: ['organization_id'];
            isOneToOne: false;
            referencedRelation: 'organizations';
            referencedColumns: ['id'];
          },
          {
            foreignKeyName: 'tabs_table_id_fkey';
            columns: ['table_id'];
            isOneToOne: false;
            referencedRelation: 'organization_tables';
            referencedColumns: ['id'];
          },
        ]
      >;
    };
    /**
     * No keys, so from() on the typed client knows only the tables above.
     */
    Views: Record<never, never>;
    /**
     * Each entry types one rpc call: the key is the function's name, Args the object that is sent,
     * and Returns the data that comes back. Arguments are matched by name, so a parameter renamed
     * in SQL has to be renamed here and at each caller. Where Returns is undefined there is no
     * data to look at, and only the error tells how the call went.
     */
    Functions: {
      /**
       * The lines and the metadata travel in one call, which Postgres runs as one transaction: an
       * error leaves neither of them half written.
       */
      accept_external_order: {
        Args: {
          p_organization_id: string;
          p_write_id: string;
          p_tab_id: string;
          p_lines: Json;
          p_metadata: Json;
        };
        Returns: undefined;
      };
      /**
       * Takes an amount and not a new level, so additions from two devices don't overwrite each
       * other: 10 in stock, then 5 and 3, makes 18. Without a write id, nothing in the call tells
       * a repetition from a second delivery; adjust_stock_once has one for that.
       */
      add_ingredient_stock: {
        Args: { p_ingredient_id: string; p_amount: number };
        Returns: number;
      };
      add_product_stock: {
        Args: { p_product_id: string; p_amount: number };
        Returns: number;
      };
      /**
       * The shape of p_lines is not checked by the compiler, nor is that of the Json that comes
       * back, which has to be narrowed before use.
       */
      add_tab_lines: {
        Args: {
          p_organization_id: string;
          p_write_id: string;
          p_tab_id: string;
          p_lines: Json;
          p_print_data?: Json | null;
        };
        Returns: Json;
      };
      /**
       * Serves products and ingredients alike, told apart by p_item_type. The write id marks a
       * repetition: by useWriteId, an amount of 5 confirmed twice carries one id, and a following
       * 6 gets a new one.
       */
      adjust_stock_once: {
        Args: { p_write_id: string; p_item_type: string; p_item_id: string; p_amount: number };
        Returns: number;
      };
      /**
       * The number comes from the backend and not from the device, so two registers don't each
       * count for themselves. It is a string, like invoice_number in tabs.
       */
      assign_invoice_number: {
        Args: { p_tab_id: string };
        Returns: string;
      };
      /**
       * Gives back rows of tables as a list, so a caller must not count on exactly one having
       * changed. Each returned row can replace the one on the screen by its id.
       */
      assign_tabs_to_table_atomic: {
        Args: { p_table_id: string; p_tab_ids: string[] };
        Returns: Database['public']['Tables']['organization_tables']['Row'][];
      };
      cancel_external_order: {
        Args: { p_organization_id: string; p_tab_id: string; p_is_new: boolean };
        Returns: undefined;
      };
      /**
       * p_changes is Json, so the column names in it are not checked as they are in the Update
       * type of tabs. The whole row comes back, including what others changed meanwhile.
       */
      change_tab: {
        Args: { p_tab_id: string; p_changes: Json };
        Returns: Database['public']['Tables']['tabs']['Row'];
      };
      change_tab_line: {
        Args: {
          p_organization_id: string;
          p_write_id: string;
          p_line_id: string;
          p_quantity: number;
          /**
           * A parameter with a question mark may be left out or be null, and the two differ: left
           * out, the default of the SQL function holds; null is passed on as a value. The same
           * goes for the other functions with such parameters.
           */
          p_weight_kg?: number | null;
          p_unit_price?: number | null;
          p_tells_kitchen?: boolean | null;
          p_kitchen_notes?: string | null;
          p_seen_quantity?: number | null;
        };
        Returns: Json;
      };
      /**
       * Answers with a list, and an empty one is not an error. A device has to see that a row came
       * back before it prints, otherwise it might print a job that another one has taken.
       */
      claim_print_job: {
        Args: { p_job_id: string; p_device_id: string };
        Returns: Database['public']['Tables']['print_jobs']['Row'][];
      };
      /**
       * Needs only the tab and takes no payment. Where a sale ends the tab, record_sale has
       * p_closes_tab for doing both in one call.
       */
      close_tab: {
        Args: { p_tab_id: string };
        Returns: Database['public']['Tables']['tabs']['Row'];
      };
      /**
       * Like record_sale it takes the sale and an optional p_paid, but it leaves no choice about
       * closing the tab.
       */
      complete_external_order: {
        Args: { p_organization_id: string; p_sale: Json; p_paid?: Json | null };
        Returns: Json;
      };
      /**
       * Asks for what a row in reservations requires, a name, pax and a start, and makes phone and
       * allergies optional. The organization is named by its slug.
       */
      create_public_reservation: {
        Args: {
          p_secret: string;
          p_organization_slug: string;
          p_customer_name: string;
          p_pax: number;
          p_starts_at: string;
          p_phone?: string | null;
          p_allergies?: string | null;
        };
        Returns: Json;
      };
      /**
       * The caller brings the id, although the table could fill one in. The device thus knows it
       * before the answer arrives, and a repeated call names the same room.
       */
      create_room: {
        Args: { p_organization_id: string; p_id: string; p_name: string };
        Returns: Database['public']['Tables']['organization_rooms']['Row'];
      };
      delete_room: {
        Args: { p_room_id: string };
        Returns: undefined;
      };
      delete_tab: {
        Args: { p_tab_id: string };
        Returns: undefined;
      };
      /**
       * Has the same argument and the same empty answer as delete_tab, so the compiler doesn't
       * notice when one is called in place of the other.
       */
      delete_tab_with_audit: {
        Args: { p_tab_id: string };
        Returns: undefined;
      };
      exec_sql: {
        Args: { sql: string };
        Returns: undefined;
      };
      /**
       * Takes no age, so what counts as stale is decided in the database and is the same for each
       * device.
       */
      expire_stale_print_jobs: {
        Args: { p_organization_id: string };
        Returns: undefined;
      };
      follow_definition: {
        Args: { p_product_id: string; p_is_active: boolean };
        Returns: undefined;
      };
      /**
       * The span is given as two strings, and the answer is Json without a known shape, so a
       * caller has to check it before computing with it.
       */
      get_public_reservation_availability: {
        Args: { p_secret: string; p_organization_slug: string; p_from: string; p_to: string };
        Returns: Json;
      };
      get_tab_organization_id: {
        Args: { p_tab_id: string };
        Returns: string;
      };
      get_verified_cash_balance_admin_emails: {
        Args: { p_organization_id: string };
        Returns: string[];
      };
      /**
       * Only reads: a job in this list may be taken by another device before this one calls
       * claim_print_job, whose answer is the one to go by.
       */
      list_fresh_print_jobs: {
        Args: { p_organization_id: string };
        Returns: Database['public']['Tables']['print_jobs']['Row'][];
      };
      /**
       * Returns the items and not the ticket. A row lock in Postgres ends with its transaction,
       * and one rpc call is one transaction, so a lock doesn't reach from one call of a client to
       * the next.
       */
      lock_kitchen_ticket: {
        Args: { p_ticket_id: string };
        Returns: Database['public']['Tables']['kitchen_ticket_items']['Row'][];
      };
      /**
       * The target may be left out or null, while the source is required. For moving single lines,
       * where both tabs have to be known, there is move_tab_lines.
       */
      merge_tabs: {
        Args: {
          p_organization_id: string;
          p_write_id: string;
          p_source_tab_id: string;
          p_target_tab_id?: string | null;
        };
        Returns: undefined;
      };
      /**
       * p_steps counts stages instead of naming one: in the order of the item status, two steps
       * from 'pending' lead to 'ready'. Such a count depends on where an item stands, and
       * p_shown_status can say which status the caller had in view.
       */
      move_kitchen_items: {
        Args: {
          p_ticket_id: string;
          p_item_ids: string[];
          p_steps: number;
          p_shown_status?: string | null;
        };
        Returns: Json;
      };
      /**
       * Several moves travel in one call with one write id, so a repetition stands for all of them
       * together and not for single lines.
       */
      move_tab_lines: {
        Args: {
          p_organization_id: string;
          p_write_id: string;
          p_source_tab_id: string;
          p_target_tab_id: string;
          p_moves: Json;
        };
        Returns: undefined;
      };
      /**
       * Record<string, never> allows only an empty object. Whose organizations come back depends
       * on the sign-in that the request carries.
       */
      my_organization_ids: {
        Args: Record<string, never>;
        Returns: string[];
      };
      /**
       * What the tab holds goes into p_tab as one Json value, without the help that the Insert
       * type of tabs would give with names and required columns.
       */
      open_tab: {
        Args: { p_organization_id: string; p_tab: Json };
        Returns: Json;
      };
      /**
       * p_catalog is any string to the compiler, while accepted_orders_history knows only
       * 'products' and 'ingredients'. One write id covers all lines, so a delivery is repeated as
       * a whole. The answer is a single number and no row.
       */
      receive_supplier_order: {
        Args: {
          p_organization_id: string;
          p_write_id: string;
          p_catalog: string;
          p_lines: Json;
          p_order?: Json | null;
          p_pending_id?: string | null;
        };
        Returns: number;
      };
      /**
       * The figures go in as Json, so the ban on writing card_difference and cash_difference is
       * not enforced by the types here. The returned row holds the differences as the database
       * worked them out.
       */
      record_cash_balance: {
        Args: { p_balance: Json };
        Returns: Database['public']['Tables']['cash_balances']['Row'];
      };
      /**
       * p_closes_tab is required, so each caller has to decide whether the tab ends with this
       * sale. Both steps are then one transaction, and a tab can't be closed by a call whose sale
       * failed.
       */
      record_sale: {
        Args: {
          p_organization_id: string;
          p_sale: Json;
          p_closes_tab: boolean;
          p_paid?: Json | null;
        };
        Returns: Json;
      };
      /**
       * Takes the whole recipe and not an addition: where the product had A and B, sending only A
       * leaves A. A caller therefore has to send the unchanged lines too.
       */
      replace_recipe: {
        Args: { p_organization_id: string; p_product_id: string; p_lines: Json };
        Returns: Database['public']['Tables']['product_ingredients']['Row'][];
      };
      report_catalog_loss: {
        Args: {
          p_item_type: string;
          p_item_id: string;
          p_quantity: number;
          p_note?: string | null;
          p_reported_by_name?: string | null;
        };
        Returns: undefined;
      };
      /**
       * Takes the same fields as report_catalog_loss, plus the organization and a write id by
       * which a report that is sent again can be told from a second loss.
       */
      report_catalog_loss_once: {
        Args: {
          p_organization_id: string;
          p_write_id: string;
          p_item_type: string;
          p_item_id: string;
          p_quantity: number;
          p_note?: string | null;
          p_reported_by_name?: string | null;
        };
        Returns: undefined;
      };
      /**
       * Here one function serves with and without a write id, while catalog losses have two. Since
       * p_write_id is optional, a caller that may repeat its report has to remember to pass it.
       */
      report_tab_item_loss: {
        Args: {
          p_tab_item_id: string;
          p_quantity: number;
          p_note?: string | null;
          p_reported_by_name?: string | null;
          p_organization_id?: string | null;
          p_write_id?: string | null;
        };
        Returns: undefined;
      };
      /**
       * Gives no data, so the only thing to act on is the error. The ids go in as Json, not as the
       * string[] that assign_tabs_to_table_atomic takes.
       */
      require_products: {
        Args: { p_organization_id: string; p_product_ids: Json };
        Returns: undefined;
      };
      resolve_member_by_email: {
        Args: { p_email: string; p_organization_id: string };
        Returns: Json;
      };
      /**
       * The definition and its groups are saved together, so a failure can't leave a configuration
       * with half of its groups. There is no flag for a new one: the caller gives an id in either
       * case.
       */
      save_configuration: {
        Args: {
          p_organization_id: string;
          p_id: string;
          p_product_id: string;
          p_is_active: boolean;
          p_groups: Json;
        };
        Returns: undefined;
      };
      /**
       * Returns the saved row, which save_product doesn't: after that one, a caller has to read
       * the product again to see it as stored.
       */
      save_modifier: {
        Args: {
          p_organization_id: string;
          p_id: string;
          p_modifier: Json;
          p_ingredients?: Json | null;
        };
        Returns: Database['public']['Tables']['product_modifiers']['Row'];
      };
      /**
       * The id comes from the caller for new and for existing products, so it can't tell the two
       * apart; p_is_new does. The recipe is optional, and leaving it out is not the same as
       * sending an empty list.
       */
      save_product: {
        Args: {
          p_organization_id: string;
          p_id: string;
          p_is_new: boolean;
          p_product: Json;
          p_recipe?: Json | null;
        };
        Returns: undefined;
      };
      /**
       * Has the same arguments as save_configuration. p_product_id is the bundle, and the products
       * inside it belong in p_groups.
       */
      save_promotion: {
        Args: {
          p_organization_id: string;
          p_id: string;
          p_product_id: string;
          p_is_active: boolean;
          p_groups: Json;
        };
        Returns: undefined;
      };
      /**
       * Saves a product together with its definition, which would otherwise take save_product and
       * one of the two calls above. As one transaction, it can't leave a new product without its
       * groups. p_is_active belongs to the definition and p_is_new to the product.
       */
      save_sold_by_choice: {
        Args: {
          p_organization_id: string;
          p_kind: string;
          p_id: string;
          p_is_active: boolean;
          p_groups: Json;
          p_product_id: string;
          p_is_new: boolean;
          p_product: Json;
        };
        Returns: undefined;
      };
      /**
       * Names the status to reach, so a repeated call asks for the same thing again, unlike the
       * steps of move_kitchen_items. p_status is any string to the compiler, wider than the five
       * words of the column.
       */
      set_kitchen_ticket_status: {
        Args: { p_ticket_id: string; p_status: string };
        Returns: Json;
      };
      /**
       * Takes the shift as Json and answers with the stored row, the differences included, in the
       * way of record_cash_balance.
       */
      start_shift_closure: {
        Args: { p_shift: Json };
        Returns: Database['public']['Tables']['shift_closures']['Row'];
      };
      user_belongs_to_organization: {
        Args: { p_user_id: string; p_org_id: string };
        Returns: boolean;
      };
      /**
       * The parameters have no p_ prefix, unlike those of user_belongs_to_organization and
       * user_manages_organization. A call with p_user_id here would find no function.
       */
      user_is_organization_admin: {
        Args: { user_id: string; org_id: string };
        Returns: boolean;
      };
      user_manages_organization: {
        Args: { p_user_id: string; p_org_id: string };
        Returns: boolean;
      };
      /**
       * The ticket and its items get a status each, because 'cancelled' exists only for the
       * ticket. p_item_ids says which items are meant, so the others of the ticket have to be
       * named as well if they are to change.
       */
      write_kitchen_status: {
        Args: {
          p_ticket_id: string;
          p_ticket_status: string;
          p_item_ids: string[];
          p_item_status: string;
        };
        Returns: Json;
      };
    };
    /**
     * No enum types are declared, which is why the fixed words are written out as unions at their
     * columns. Two columns with the same words share no type, so a new word has to be added at
     * each of them.
     */
    Enums: Record<never, never>;
    CompositeTypes: Record<never, never>;
  };
};
