ALTER TABLE sales
  ADD COLUMN IF NOT EXISTS sold_by_simple_user_id uuid
    REFERENCES simple_users (id) ON DELETE SET NULL,
  ADD COLUMN IF NOT EXISTS sold_by_name varchar(255);

COMMENT ON COLUMN sales.sold_by_name IS
  'Deprecated for new logic; kept for legacy Windows/Android builds. Dual-write until clients migrate.';

CREATE INDEX IF NOT EXISTS idx_sales_sold_by_simple_user_id
  ON sales (sold_by_simple_user_id) WHERE sold_by_simple_user_id IS NOT NULL;

ALTER TABLE cash_balances ADD COLUMN IF NOT EXISTS balanced_by_name varchar(255);

UPDATE sales s
SET sold_by_name = btrim(p.full_name)
FROM profiles p
WHERE p.id = s.sold_by AND coalesce(btrim(s.sold_by_name), '') = '' AND btrim(p.full_name) <> '';

UPDATE cash_balances b
SET balanced_by_name = btrim(p.full_name)
FROM profiles p
WHERE p.id = b.balanced_by
  AND coalesce(btrim(b.balanced_by_name), '') = ''
  AND btrim(p.full_name) <> '';
