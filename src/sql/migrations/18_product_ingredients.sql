CREATE TABLE IF NOT EXISTS product_ingredients (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  product_id uuid NOT NULL REFERENCES products (id) ON DELETE CASCADE,
  ingredient_id uuid NOT NULL REFERENCES ingredients (id) ON DELETE CASCADE,
  quantity decimal(10, 2) NOT NULL,
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now(),
  UNIQUE (product_id, ingredient_id)
);

CREATE INDEX IF NOT EXISTS idx_product_ingredients_product_id ON product_ingredients (product_id);
CREATE INDEX IF NOT EXISTS idx_product_ingredients_ingredient_id
  ON product_ingredients (ingredient_id);
CREATE INDEX IF NOT EXISTS idx_product_ingredients_organization_id
  ON product_ingredients (organization_id);

ALTER TABLE product_ingredients ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS product_ingredients_policy ON product_ingredients;
CREATE POLICY product_ingredients_policy ON product_ingredients
  FOR ALL TO authenticated, service_role
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
