CREATE TABLE IF NOT EXISTS product_categories (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  name varchar(100) NOT NULL,
  show_in_sales boolean DEFAULT true,
  print_in_kitchen boolean DEFAULT false,
  print_in_bar boolean DEFAULT false,
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now(),
  UNIQUE (name, organization_id)
);

ALTER TABLE product_categories
  ADD COLUMN IF NOT EXISTS cabys_code varchar(50),
  ADD COLUMN IF NOT EXISTS cabys_tax decimal(5, 2),
  ADD COLUMN IF NOT EXISTS activity_code varchar(50);

ALTER TABLE product_categories ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS product_categories_service_role_policy ON product_categories;
DROP POLICY IF EXISTS product_categories_policy ON product_categories;
CREATE POLICY product_categories_policy ON product_categories
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

ALTER TABLE products
  ADD COLUMN IF NOT EXISTS category_id uuid REFERENCES product_categories (id);

CREATE INDEX IF NOT EXISTS idx_products_category_id ON products (category_id);
CREATE INDEX IF NOT EXISTS idx_product_categories_organization_id
  ON product_categories (organization_id);
CREATE INDEX IF NOT EXISTS idx_product_categories_show_in_sales
  ON product_categories (show_in_sales);
