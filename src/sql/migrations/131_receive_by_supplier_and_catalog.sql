-- Each supplier counts its invoices for itself, and one invoice may bring products and ingredients,
-- which are received one after the other. What was received before this was known counts for both.
DO $$
BEGIN
  IF NOT EXISTS (
    SELECT FROM pg_attribute
    WHERE attrelid = 'accepted_orders_history'::regclass AND attname = 'catalog' AND NOT attisdropped
  ) THEN
    ALTER TABLE accepted_orders_history
      DROP CONSTRAINT accepted_orders_history_pkey,
      ADD COLUMN id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
      ADD COLUMN catalog text CHECK (catalog IN ('products', 'ingredients'));
  END IF;
END
$$;

CREATE UNIQUE INDEX IF NOT EXISTS accepted_orders_once
  ON accepted_orders_history (organization_id, provider_name, order_id, catalog);

-- The catalog that has its part of this invoice already; the rest waits for the other one.
ALTER TABLE provider_orders ADD COLUMN IF NOT EXISTS received_in text;
