ALTER TABLE cash_balances
  ADD COLUMN IF NOT EXISTS actual_cash_local numeric(10, 2),
  ADD COLUMN IF NOT EXISTS actual_cash_usd numeric(10, 2),
  ADD COLUMN IF NOT EXISTS expected_cash_usd numeric(10, 2),
  ADD COLUMN IF NOT EXISTS currency varchar(3),
  ADD COLUMN IF NOT EXISTS exchange_rate numeric(12, 4);
ALTER TABLE shift_closures
  ADD COLUMN IF NOT EXISTS actual_cash_local numeric(10, 2),
  ADD COLUMN IF NOT EXISTS actual_cash_usd numeric(10, 2),
  ADD COLUMN IF NOT EXISTS expected_cash_usd numeric(10, 2),
  ADD COLUMN IF NOT EXISTS currency varchar(3),
  ADD COLUMN IF NOT EXISTS exchange_rate numeric(12, 4);

DO $$
DECLARE
  closing text;
BEGIN
  FOREACH closing IN ARRAY ARRAY['cash_balances', 'shift_closures'] LOOP
    EXECUTE format(
      $comments$
        COMMENT ON COLUMN %1$I.actual_cash_local IS
          'Counted cash in the organization currency. Null when the close did not split currencies.';
        COMMENT ON COLUMN %1$I.actual_cash_usd IS
          'Counted physical USD. Null when dollars were not counted separately.';
        COMMENT ON COLUMN %1$I.expected_cash_usd IS 'USD expected in the drawer at close.';
        COMMENT ON COLUMN %1$I.currency IS 'Organization currency code at close.';
        COMMENT ON COLUMN %1$I.exchange_rate IS
          'Local currency units per 1 USD, captured at close.';
      $comments$,
      closing
    );
  END LOOP;
END
$$;
