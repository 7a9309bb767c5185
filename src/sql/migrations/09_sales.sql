-- The seller's columns come with the PIN users, in 21_sales_sold_by_name.
CREATE TABLE IF NOT EXISTS sales (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  tab_id uuid REFERENCES tabs (id),
  customer_name varchar(255) NOT NULL,
  subtotal decimal(10, 2) NOT NULL,
  discount decimal(5, 2) DEFAULT 0,
  total decimal(10, 2) NOT NULL,
  payment_method_id uuid REFERENCES payment_methods (id),
  payment_methods jsonb DEFAULT '[]',
  sold_by uuid REFERENCES auth.users (id),
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  sale_date timestamptz DEFAULT now(),
  service_charge decimal(10, 2) DEFAULT 0,
  service_charge_rate decimal(5, 2) DEFAULT 0
);

ALTER TABLE sales
  ADD COLUMN IF NOT EXISTS sinpe_photo_url text,
  ADD COLUMN IF NOT EXISTS invoice_id varchar(255),
  ADD COLUMN IF NOT EXISTS iva decimal(10, 2) DEFAULT 0,
  ADD COLUMN IF NOT EXISTS iva_rate decimal(5, 2) DEFAULT 0,
  ADD COLUMN IF NOT EXISTS card_last_four_digits varchar(10),
  ADD COLUMN IF NOT EXISTS tip numeric(12, 2);

UPDATE sales SET tip = 0 WHERE tip IS NULL;
ALTER TABLE sales
  ALTER COLUMN tip SET DEFAULT 0,
  ALTER COLUMN tip SET NOT NULL;

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'sales_tip_non_negative' AND conrelid = 'public.sales'::regclass
  ) THEN
    ALTER TABLE sales ADD CONSTRAINT sales_tip_non_negative CHECK (tip >= 0);
  END IF;
  -- A sale recorded again after a lost answer must find the first one.
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'unique_tab_sale' AND conrelid = 'public.sales'::regclass
  ) THEN
    ALTER TABLE sales ADD CONSTRAINT unique_tab_sale UNIQUE (tab_id);
  END IF;
END
$$;

CREATE INDEX IF NOT EXISTS idx_sales_sale_date ON sales (organization_id, sale_date DESC);

ALTER TABLE sales ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS "Users can create sales in their organizations" ON sales;
DROP POLICY IF EXISTS "Users can view sales in their organizations" ON sales;
DROP POLICY IF EXISTS sale_service_role_policy ON sales;
DROP POLICY IF EXISTS sale_policy ON sales;
CREATE POLICY sale_policy ON sales
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())))
  WITH CHECK (
    organization_id = ANY (ARRAY(SELECT my_organization_ids()))
    -- A tab is paid once: a sale of somebody else's would stand in the way of the real one.
    AND (tab_id IS NULL OR EXISTS (
      SELECT FROM tabs t WHERE t.id = sales.tab_id AND t.organization_id = sales.organization_id
    ))
  );

UPDATE sales s SET tab_id = NULL
FROM tabs t
WHERE t.id = s.tab_id AND t.organization_id <> s.organization_id;
