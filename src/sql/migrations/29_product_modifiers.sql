CREATE TABLE IF NOT EXISTS product_modifiers (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  name varchar(255) NOT NULL,
  type varchar(100),
  notes text,
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_product_modifiers_organization_id
  ON product_modifiers (organization_id);

ALTER TABLE product_modifiers ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS product_modifiers_policy ON product_modifiers;
CREATE POLICY product_modifiers_policy ON product_modifiers
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
