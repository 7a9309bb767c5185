ALTER TABLE cash_balances ADD COLUMN IF NOT EXISTS starting_cash decimal(10, 2) DEFAULT 0;

COMMENT ON COLUMN cash_balances.starting_cash IS
  'Cash intentionally left in the register after balancing. Becomes the opening float of the next balanced day.';
