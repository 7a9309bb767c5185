-- Locks tabs and the floor tables concerned, always tables first and each kind in the order of its ids.
CREATE OR REPLACE FUNCTION public.lock_tabs(p_tab_ids uuid[], p_table_id uuid DEFAULT NULL)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  table_ids uuid[];
BEGIN
  LOOP
    BEGIN
      table_ids := ARRAY(SELECT t.table_id FROM tabs t WHERE t.id = ANY (p_tab_ids));
      PERFORM FROM organization_tables o
      WHERE o.id = p_table_id OR o.id = ANY (table_ids)
      ORDER BY o.id
      FOR NO KEY UPDATE;
      PERFORM FROM tabs t WHERE t.id = ANY (p_tab_ids) ORDER BY t.id FOR NO KEY UPDATE;

      PERFORM FROM tabs t
      WHERE t.id = ANY (p_tab_ids) AND t.table_id IS NOT NULL
        AND array_position(table_ids, t.table_id) IS NULL;
      EXIT WHEN NOT FOUND;
      RAISE SQLSTATE 'PT409';
    EXCEPTION WHEN SQLSTATE 'PT409' THEN
      -- Guests were seated elsewhere while this waited. Their new table would be locked out of turn, and
      -- two registers would wait for each other: the exception has let go of everything.
    END;
  END LOOP;
END
$$;

-- Locks a tab that shall take lines or give them away. PT410 reaches the program as "410 Gone".
CREATE OR REPLACE FUNCTION public.require_open_tab(p_organization_id uuid, p_tab_id uuid)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  PERFORM FROM tabs t
  WHERE t.id = p_tab_id AND t.organization_id = p_organization_id AND t.is_open
  FOR NO KEY UPDATE;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Tab is no longer open' USING ERRCODE = 'PT410';
  END IF;
END
$$;

REVOKE ALL ON FUNCTION
  public.lock_tabs(uuid[], uuid),
  public.require_open_tab(uuid, uuid)
FROM PUBLIC, anon, authenticated, service_role;

CREATE OR REPLACE FUNCTION public.open_tab(p_organization_id uuid, p_tab jsonb)
RETURNS jsonb
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  tab tabs := jsonb_populate_record(NULL::tabs, p_tab);
  first_result jsonb := begin_register_write(p_organization_id, 'open tab', tab.id);
BEGIN
  IF first_result IS NOT NULL THEN
    RETURN first_result;
  END IF;

  -- The table may have been deleted while the register was offline; its guests still want to order.
  SELECT o.id INTO tab.table_id
  FROM organization_tables o
  WHERE o.id = tab.table_id AND o.organization_id = p_organization_id
  FOR NO KEY UPDATE;

  INSERT INTO tabs (
    id, organization_id, customer_name, created_by, table_id, is_quick_sale, server_name, discount,
    is_takeaway, iva_disabled, service_charge_disabled, created_at, updated_at
  ) VALUES (
    tab.id, p_organization_id, tab.customer_name, tab.created_by, tab.table_id,
    coalesce(tab.is_quick_sale, false), tab.server_name, coalesce(tab.discount, 0),
    coalesce(tab.is_takeaway, false), coalesce(tab.iva_disabled, false),
    coalesce(tab.service_charge_disabled, false), tab.created_at, tab.created_at
  )
  ON CONFLICT (id) DO NOTHING;
  PERFORM list_tabs_at_table(tab.table_id);
  RETURN finish_register_write(
    p_organization_id, 'open tab', tab.id, jsonb_build_object('table_id', tab.table_id)
  );
END
$$;

-- Changes the given fields, and seats the tab at another table when `table_id` is among them.
CREATE OR REPLACE FUNCTION public.change_tab(p_tab_id uuid, p_changes jsonb)
RETURNS tabs
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  old_tab tabs;
  new_tab tabs;
BEGIN
  PERFORM lock_tabs(ARRAY[p_tab_id], (p_changes ->> 'table_id')::uuid);
  SELECT * INTO STRICT old_tab FROM tabs WHERE id = p_tab_id;
  PERFORM require_membership(old_tab.organization_id);

  new_tab := jsonb_populate_record(old_tab, p_changes);
  -- A credit account keeps no table busy.
  IF (p_changes ->> 'is_credit')::boolean THEN
    new_tab.table_id := NULL;
  END IF;
  IF new_tab.table_id IS DISTINCT FROM old_tab.table_id AND new_tab.table_id IS NOT NULL
    AND NOT EXISTS (
      SELECT FROM organization_tables o
      WHERE o.id = new_tab.table_id AND o.organization_id = old_tab.organization_id
    )
  THEN
    RAISE EXCEPTION 'Table not found' USING ERRCODE = '23503';
  END IF;

  UPDATE tabs SET
    discount = new_tab.discount,
    is_credit = new_tab.is_credit,
    customer_name = new_tab.customer_name,
    iva_disabled = new_tab.iva_disabled,
    service_charge_disabled = new_tab.service_charge_disabled,
    is_takeaway = new_tab.is_takeaway,
    party_size = new_tab.party_size,
    server_name = new_tab.server_name,
    table_id = new_tab.table_id,
    updated_at = now()
  WHERE id = p_tab_id
  RETURNING * INTO new_tab;

  IF new_tab.table_id IS DISTINCT FROM old_tab.table_id THEN
    PERFORM list_tabs_at_table(old_tab.table_id);
    PERFORM list_tabs_at_table(new_tab.table_id);
  END IF;
  RETURN new_tab;
END
$$;

-- A closed tab leaves its table, its kitchen orders are not printed again, and its stock stays taken.
CREATE OR REPLACE FUNCTION public.end_tab(p_tab_id uuid)
RETURNS tabs
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  old_table_id uuid;
  tab tabs;
BEGIN
  SELECT t.table_id INTO STRICT old_table_id FROM tabs t WHERE t.id = p_tab_id;
  UPDATE tabs SET is_open = false, table_id = NULL, updated_at = now()
  WHERE id = p_tab_id
  RETURNING * INTO tab;
  PERFORM list_tabs_at_table(old_table_id);
  DELETE FROM dispatch_reprints WHERE tab_id = p_tab_id;
  DELETE FROM missing_line_stock m USING tab_items i
  WHERE i.tab_id = p_tab_id AND m.tab_item_id = i.id;
  RETURN tab;
END
$$;
REVOKE ALL ON FUNCTION public.end_tab(uuid) FROM PUBLIC, anon, authenticated, service_role;

CREATE OR REPLACE FUNCTION public.close_tab(p_tab_id uuid)
RETURNS tabs
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
BEGIN
  PERFORM lock_tabs(ARRAY[p_tab_id]);
  PERFORM require_membership(organization_id) FROM tabs WHERE id = p_tab_id;
  RETURN end_tab(p_tab_id);
END
$$;

-- The kitchen's tickets go with their tab. Dishes whose guests were moved to another tab are still
-- wanted, so their ticket follows them, without the dishes that stay behind.
CREATE OR REPLACE FUNCTION public.keep_moved_dishes(p_tab_id uuid)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  UPDATE kitchen_tickets t SET tab_id = line.tab_id
  FROM kitchen_ticket_items dish
  JOIN tab_items line
    ON line.id = dish.tab_item_id OR line.kitchen_line_id = dish.kitchen_line_id
  WHERE t.tab_id = p_tab_id AND dish.kitchen_ticket_id = t.id AND line.tab_id <> p_tab_id;

  IF FOUND THEN
    PERFORM cancel_in_kitchen(line.id, line.quantity)
    FROM tab_items line WHERE line.tab_id = p_tab_id;
  END IF;
END
$$;
REVOKE ALL ON FUNCTION public.keep_moved_dishes(uuid) FROM PUBLIC, anon, authenticated, service_role;

-- Deletes a tab that was never paid and gives its stock back: both, or neither.
CREATE OR REPLACE FUNCTION public.delete_tab(p_tab_id uuid)
RETURNS void
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  tab tabs;
BEGIN
  PERFORM lock_tabs(ARRAY[p_tab_id]);
  SELECT * INTO tab FROM tabs WHERE id = p_tab_id;
  IF NOT FOUND THEN
    -- Deleted before, perhaps by the first attempt of this very call.
    PERFORM require_membership(h.organization_id) FROM tab_deletions_history h
    WHERE h.tab_id = p_tab_id;
    IF NOT FOUND THEN
      RAISE EXCEPTION 'Tab not found' USING ERRCODE = 'PT404';
    END IF;
    RETURN;
  END IF;
  PERFORM require_membership(tab.organization_id);

  PERFORM FROM tab_items i WHERE i.tab_id = p_tab_id ORDER BY i.id FOR UPDATE;
  PERFORM move_line_stock(
    tab.organization_id, array_agg(i.id), array_agg(coalesce(i.weight_kg, i.quantity))
  )
  FROM tab_items i WHERE i.tab_id = p_tab_id;
  PERFORM keep_moved_dishes(p_tab_id);
  PERFORM delete_tab_with_audit(p_tab_id);
  PERFORM list_tabs_at_table(tab.table_id);
END
$$;

REVOKE ALL ON FUNCTION
  public.open_tab(uuid, jsonb),
  public.change_tab(uuid, jsonb),
  public.close_tab(uuid),
  public.delete_tab(uuid)
FROM PUBLIC, anon, service_role;
GRANT EXECUTE ON FUNCTION
  public.open_tab(uuid, jsonb),
  public.change_tab(uuid, jsonb),
  public.close_tab(uuid),
  public.delete_tab(uuid)
TO authenticated;
