CREATE TABLE IF NOT EXISTS products (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  name varchar(255) NOT NULL,
  category varchar(100) NOT NULL,
  cost decimal(10, 2),
  price decimal(10, 2) NOT NULL,
  stock integer DEFAULT 0,
  minimum_stock_level integer,
  notes text,
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  provider_id uuid REFERENCES providers (id),
  provider_code varchar(50),
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now(),
  avoid_tracking boolean DEFAULT false
);

-- Taxes are looked up by category.
ALTER TABLE products
  DROP COLUMN IF EXISTS cabys_code,
  DROP COLUMN IF EXISTS cabys_tax;

ALTER TABLE products
  ADD COLUMN IF NOT EXISTS is_enabled boolean DEFAULT true,
  ADD COLUMN IF NOT EXISTS available_weekdays smallint[],
  ADD COLUMN IF NOT EXISTS is_pinned boolean NOT NULL DEFAULT false,
  ADD COLUMN IF NOT EXISTS is_composite boolean NOT NULL DEFAULT false,
  ADD COLUMN IF NOT EXISTS is_sold_by_weight boolean NOT NULL DEFAULT false;

-- Kilos need a fraction.
ALTER TABLE products
  ALTER COLUMN stock TYPE numeric(12, 3),
  ALTER COLUMN minimum_stock_level TYPE numeric(12, 3);

DROP INDEX IF EXISTS idx_products_is_pinned;
CREATE INDEX IF NOT EXISTS idx_products_organization_id ON products (organization_id, name);

ALTER TABLE products ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS "Users can view products in their organizations" ON products;
DROP POLICY IF EXISTS "Organization admins and managers can update products" ON products;
DROP POLICY IF EXISTS "Organization admins and managers can insert products" ON products;
DROP POLICY IF EXISTS "Organization admins and managers can delete products" ON products;
DROP POLICY IF EXISTS product_service_role_policy ON products;
DROP POLICY IF EXISTS product_policy ON products;
CREATE POLICY product_policy ON products
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

-- Some databases got a policy of this name by hand, open to everybody. Policies add up, so it has to
-- be replaced by a closed one.
DROP POLICY IF EXISTS product_image_policy ON products;
CREATE POLICY product_image_policy ON products
  FOR SELECT TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
