-- Another register may have ordered on a tab while its bill was being paid. Units beyond those on the
-- bill stay open, as a tab of their own: nobody has paid for them. Returns its id, or null.
CREATE OR REPLACE FUNCTION public.keep_unpaid_lines(p_tab_id uuid, p_paid jsonb)
RETURNS uuid
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  new_tab tabs;
  line record;
BEGIN
  FOR line IN
    WITH lines AS (
      SELECT i.id, i.product_id, i.weight_kg, i.created_at,
        coalesce(i.weight_kg, i.quantity) AS amount
      FROM tab_items i WHERE i.tab_id = p_tab_id
    ),
    unpaid AS (
      SELECT l.product_id, sum(l.amount) - coalesce((
        SELECT sum(p.amount) FROM jsonb_to_recordset(p_paid) AS p (product_id uuid, amount numeric)
        WHERE p.product_id = l.product_id
      ), 0) AS amount
      FROM lines l GROUP BY l.product_id
    ),
    -- What came last is what the bill did not show.
    shares AS (
      SELECT l.id, l.weight_kg, l.amount, least(
        l.amount,
        u.amount + l.amount - sum(l.amount) OVER (
          PARTITION BY l.product_id ORDER BY l.created_at DESC, l.id DESC
        )
      ) AS unpaid
      FROM lines l JOIN unpaid u USING (product_id)
    )
    SELECT s.id, s.unpaid, s.unpaid = s.amount AS is_whole FROM shares s
    -- Each weigh-in is a line of its own, and is paid whole or not at all.
    WHERE s.unpaid > 0 AND (s.weight_kg IS NULL OR s.unpaid = s.amount)
  LOOP
    IF new_tab.id IS NULL THEN
      SELECT * INTO new_tab FROM tabs WHERE id = p_tab_id;
      new_tab.id := gen_random_uuid();
      new_tab.is_open := true;
      new_tab.created_at := now();
      new_tab.invoice_number := NULL;
      new_tab.external_order_id := NULL;
      INSERT INTO tabs SELECT new_tab.*;
    END IF;
    PERFORM move_tab_line(p_tab_id, new_tab.id, jsonb_build_object(
      'line_id', line.id,
      'is_whole', line.is_whole,
      'new_line_id', gen_random_uuid(),
      'quantity', CASE WHEN line.is_whole THEN 1 ELSE line.unpaid::integer END
    ));
  END LOOP;
  RETURN new_tab.id;
END
$$;
REVOKE ALL ON FUNCTION public.keep_unpaid_lines(uuid, jsonb)
  FROM PUBLIC, anon, authenticated, service_role;

-- Another register may have moved lines of a bill, or merged its tab, before it heard of the payment.
-- What was paid comes back from there, unless it was paid there as well: no guest is charged for it again.
CREATE OR REPLACE FUNCTION public.take_back_paid_lines(
  p_organization_id uuid, p_tab_id uuid, p_paid jsonb
)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  elsewhere uuid[];
  line record;
BEGIN
  SELECT array_agg(i.id) INTO elsewhere
  FROM jsonb_to_recordset(p_paid) AS p (line_id uuid)
  JOIN tab_items i ON i.id = p.line_id
  WHERE i.tab_id <> p_tab_id;
  IF elsewhere IS NULL OR NOT EXISTS (
    SELECT FROM tabs t WHERE t.id = p_tab_id AND t.organization_id = p_organization_id
  ) THEN
    RETURN;
  END IF;

  PERFORM lock_tabs(array_agg(i.tab_id)) FROM tab_items i WHERE i.id = ANY (elsewhere);
  FOR line IN
    SELECT i.id, i.tab_id, i.weight_kg, i.quantity, p.amount
    FROM jsonb_to_recordset(p_paid) AS p (line_id uuid, amount numeric)
    JOIN tab_items i ON i.id = p.line_id
    JOIN tabs t ON t.id = i.tab_id
    WHERE i.id = ANY (elsewhere)
      AND t.organization_id = p_organization_id
      AND NOT EXISTS (SELECT FROM sales s WHERE s.tab_id = t.id)
      AND (i.weight_kg IS NULL OR i.weight_kg <= p.amount)
  LOOP
    PERFORM move_tab_line(line.tab_id, p_tab_id, jsonb_build_object(
      'line_id', line.id,
      'is_whole', line.weight_kg IS NOT NULL OR line.quantity <= line.amount,
      'new_line_id', gen_random_uuid(),
      'quantity', CASE WHEN line.weight_kg IS NULL THEN line.amount::integer ELSE 1 END
    ));
  END LOOP;
END
$$;
REVOKE ALL ON FUNCTION public.take_back_paid_lines(uuid, uuid, jsonb)
  FROM PUBLIC, anon, authenticated, service_role;

-- The business day of a moment, where clocks are this far ahead of UTC. It starts at four in the morning.
CREATE OR REPLACE FUNCTION public.business_day(p_time timestamptz, p_utc_offset interval)
RETURNS date
LANGUAGE sql IMMUTABLE SET search_path = public, pg_temp
AS $$
  SELECT ((p_time AT TIME ZONE p_utc_offset) - interval '4 hours')::date;
$$;

-- The date under which a sale is counted: the moment it was made, unless its day was closed by then, or
-- forgotten while a later one was closed. Such a sale counts now; once today is closed too, it counts from
-- the start of the next day that is not.
CREATE OR REPLACE FUNCTION public.countable_sale_date(
  p_organization_id uuid, p_sold_at timestamptz, p_utc_offset interval
)
RETURNS timestamptz
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  today date := business_day(now(), p_utc_offset);
  open_day date := today;
BEGIN
  -- Waits for a close-out that is being recorded.
  PERFORM FROM organizations WHERE id = p_organization_id FOR KEY SHARE;
  -- Its money was in the drawer when that day was counted, however late its register sends it. Registers
  -- tell the time in whole milliseconds.
  IF p_sold_at < (
    SELECT date_trunc('milliseconds', min(b.balanced_at)) FROM cash_balances b
    WHERE b.organization_id = p_organization_id AND b.date = business_day(p_sold_at, p_utc_offset)
  ) OR NOT EXISTS (
    SELECT FROM cash_balances b
    WHERE b.organization_id = p_organization_id
      AND b.date BETWEEN business_day(p_sold_at, p_utc_offset) AND today
  ) THEN
    RETURN p_sold_at;
  END IF;
  WHILE EXISTS (
    SELECT FROM cash_balances b WHERE b.organization_id = p_organization_id AND b.date = open_day
  ) LOOP
    open_day := open_day + 1;
  END LOOP;
  RETURN greatest(now(), (open_day + time '04:00') AT TIME ZONE p_utc_offset);
END
$$;

REVOKE ALL ON FUNCTION
  public.business_day(timestamptz, interval),
  public.countable_sale_date(uuid, timestamptz, interval)
FROM PUBLIC, anon, authenticated, service_role;

-- Records how a tab was paid, and closes it. The first sale of a tab stands: another one is refused with
-- the id of the first in its details, so that the cashier learns which payment was not recorded.
CREATE OR REPLACE FUNCTION public.record_sale(
  p_organization_id uuid, p_sale jsonb, p_closes_tab boolean, p_paid jsonb DEFAULT NULL
)
RETURNS jsonb
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  sale sales := jsonb_populate_record(NULL::sales, p_sale);
  result jsonb := begin_register_write(p_organization_id, 'record sale', sale.id);
  first_sale_id uuid;
  unpaid_tab_id uuid;
BEGIN
  IF result IS NOT NULL THEN
    RETURN result;
  END IF;
  PERFORM lock_tabs(ARRAY[sale.tab_id]);
  SELECT s.id INTO first_sale_id FROM sales s WHERE s.tab_id = sale.tab_id;
  IF FOUND THEN
    RAISE EXCEPTION 'This tab already has a sale'
      USING ERRCODE = 'unique_violation', DETAIL = first_sale_id;
  END IF;
  PERFORM take_back_paid_lines(p_organization_id, sale.tab_id, p_paid);
  -- Closed elsewhere but never paid: its lines are what this money was for.
  PERFORM FROM tabs t
  WHERE t.id = sale.tab_id
    AND t.organization_id = p_organization_id
    AND (t.is_open OR EXISTS (SELECT FROM tab_items i WHERE i.tab_id = t.id));
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Tab is no longer open' USING ERRCODE = 'PT410';
  END IF;

  INSERT INTO sales (
    id, tab_id, organization_id, customer_name, subtotal, discount, service_charge,
    service_charge_rate, iva, iva_rate, tip, total, payment_methods, sinpe_photo_url,
    card_last_four_digits, sold_by, sold_by_simple_user_id, sale_date, document_due_at
  ) VALUES (
    sale.id, sale.tab_id, p_organization_id, sale.customer_name, sale.subtotal,
    coalesce(sale.discount, 0), coalesce(sale.service_charge, 0),
    coalesce(sale.service_charge_rate, 0), coalesce(sale.iva, 0), coalesce(sale.iva_rate, 0),
    coalesce(sale.tip, 0), sale.total, coalesce(sale.payment_methods, '[]'), sale.sinpe_photo_url,
    sale.card_last_four_digits, sale.sold_by,
    -- Deleted since: the money counts all the same.
    (SELECT u.id FROM simple_users u WHERE u.id = sale.sold_by_simple_user_id),
    countable_sale_date(
      p_organization_id,
      -- No clock of a device makes a sale that is still to come.
      least(sale.sale_date, now()),
      make_interval(mins => coalesce((p_sale ->> 'utc_offset_minutes')::integer, -360))
    ),
    -- Time enough to issue it, also for a guest who spells out a name.
    CASE WHEN (p_sale ->> 'needs_document')::boolean THEN now() + interval '2 minutes' END
  )
  RETURNING * INTO sale;

  IF p_paid IS NOT NULL THEN
    unpaid_tab_id := keep_unpaid_lines(sale.tab_id, p_paid);
  END IF;
  IF p_closes_tab THEN
    PERFORM end_tab(sale.tab_id);
  END IF;
  RETURN finish_register_write(
    p_organization_id, 'record sale', sale.id,
    to_jsonb(sale) || jsonb_build_object('unpaid_tab_id', unpaid_tab_id)
  );
END
$$;

REVOKE ALL ON FUNCTION public.record_sale(uuid, jsonb, boolean, jsonb) FROM PUBLIC, anon, service_role;
GRANT EXECUTE ON FUNCTION public.record_sale(uuid, jsonb, boolean, jsonb) TO authenticated;
