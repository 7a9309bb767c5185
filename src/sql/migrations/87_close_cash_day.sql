-- What the drawer held when the day or the shift began: the day's opening is deleted after two days. Null
-- in older rows.
ALTER TABLE cash_balances ADD COLUMN IF NOT EXISTS opening_cash numeric(10, 2);
ALTER TABLE shift_closures ADD COLUMN IF NOT EXISTS opening_cash numeric(10, 2);

-- A day is closed once, whichever device was first, and whole: the count, the date from which sales
-- belong to the next day, and the day's shifts. Repeated under the same id, it corrects the count. Row
-- security applies. A sale that the device has not seen is in no count: it has to read the day again.
CREATE OR REPLACE FUNCTION public.record_cash_balance(p_balance jsonb)
RETURNS cash_balances
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  balance cash_balances := jsonb_populate_record(NULL::cash_balances, p_balance);
  day_start timestamptz;
BEGIN
  -- The second device waits here for the first, and both for the sales that are being recorded.
  PERFORM FROM organizations WHERE id = balance.organization_id FOR UPDATE;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Not a member of this organization' USING ERRCODE = '42501';
  END IF;

  UPDATE cash_balances SET
    expected_cash = balance.expected_cash,
    actual_cash = balance.actual_cash,
    expected_card = balance.expected_card,
    actual_card = balance.actual_card,
    starting_cash = balance.starting_cash,
    actual_cash_local = balance.actual_cash_local,
    actual_cash_usd = balance.actual_cash_usd,
    expected_cash_usd = balance.expected_cash_usd,
    currency = balance.currency,
    exchange_rate = balance.exchange_rate,
    notes = balance.notes,
    balanced_by = balance.balanced_by,
    balanced_by_name = balance.balanced_by_name
  WHERE id = balance.id AND organization_id = balance.organization_id AND date = balance.date;

  IF NOT FOUND THEN
    IF EXISTS (
      SELECT FROM cash_balances b
      WHERE b.organization_id = balance.organization_id AND b.date = balance.date
    ) THEN
      RAISE EXCEPTION 'This day is already closed' USING ERRCODE = 'unique_violation';
    END IF;
    day_start := (balance.date + time '04:00')
      AT TIME ZONE make_interval(mins => (p_balance ->> 'utc_offset_minutes')::integer);
    IF (p_balance ->> 'sales_count')::integer <> (
      SELECT count(*) FROM sales s
      WHERE s.organization_id = balance.organization_id
        AND s.sale_date >= day_start AND s.sale_date < day_start + interval '24 hours'
    ) THEN
      RAISE EXCEPTION 'Something was sold since the day was read' USING ERRCODE = 'PT409';
    END IF;
    INSERT INTO cash_balances (
      id, organization_id, date, expected_cash, actual_cash, expected_card, actual_card,
      starting_cash, actual_cash_local, actual_cash_usd, expected_cash_usd, currency, exchange_rate,
      notes, balanced_by, balanced_by_name, opening_cash
    ) VALUES (
      balance.id, balance.organization_id, balance.date, balance.expected_cash, balance.actual_cash,
      balance.expected_card, balance.actual_card, balance.starting_cash, balance.actual_cash_local,
      balance.actual_cash_usd, balance.expected_cash_usd, balance.currency, balance.exchange_rate,
      balance.notes, balance.balanced_by, balance.balanced_by_name, balance.opening_cash
    );
  END IF;
  SELECT * INTO STRICT balance FROM cash_balances WHERE id = balance.id;

  -- An older day that is corrected, or closed late, must not open a newer one again.
  UPDATE organizations o SET
    settings = coalesce(o.settings, '{}') || jsonb_build_object('lastCashBalanceDate', balance.date),
    updated_at = clock_timestamp()
  WHERE o.id = balance.organization_id
    AND coalesce(o.settings ->> 'lastCashBalanceDate', '') < balance.date::text;

  UPDATE shift_closures s SET cash_balance_id = balance.id
  WHERE s.organization_id = balance.organization_id AND s.date = balance.date
    AND s.cash_balance_id IS NULL;
  RETURN balance;
END
$$;

-- One shift after the other: two devices that begin one at once begin the same one.
CREATE OR REPLACE FUNCTION public.start_shift_closure(p_shift jsonb)
RETURNS shift_closures
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  shift shift_closures := jsonb_populate_record(NULL::shift_closures, p_shift);
BEGIN
  PERFORM FROM organizations WHERE id = shift.organization_id FOR UPDATE;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Not a member of this organization' USING ERRCODE = '42501';
  END IF;
  IF EXISTS (
    SELECT FROM shift_closures s
    WHERE s.organization_id = shift.organization_id AND s.date = shift.date
      AND s.balanced_at IS NULL AND s.id <> shift.id
  ) THEN
    RAISE EXCEPTION 'A shift of this day is still open' USING ERRCODE = 'unique_violation';
  END IF;

  INSERT INTO shift_closures (
    id, organization_id, date, start_time, end_time, expected_cash, actual_cash, expected_card,
    actual_card, starting_cash, notes, closed_by, closed_by_name, opening_cash
  ) VALUES (
    shift.id, shift.organization_id, shift.date, shift.start_time, shift.end_time,
    shift.expected_cash, 0, shift.expected_card, 0, 0, '', shift.closed_by, shift.closed_by_name,
    shift.opening_cash
  )
  ON CONFLICT (id) DO NOTHING;
  SELECT * INTO STRICT shift FROM shift_closures WHERE id = shift.id;
  RETURN shift;
END
$$;

REVOKE ALL ON FUNCTION public.record_cash_balance(jsonb), public.start_shift_closure(jsonb)
FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.record_cash_balance(jsonb), public.start_shift_closure(jsonb)
TO authenticated, service_role;
