CREATE TABLE IF NOT EXISTS ingredients (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  name varchar(255) NOT NULL,
  category varchar(100) NOT NULL CHECK (category IN ('food', 'drink')),
  unit varchar(100) NOT NULL CHECK (unit IN ('g', 'oz', 'unit')),
  cost decimal(10, 2) DEFAULT 0 CHECK (cost >= 0),
  stock integer DEFAULT 0 CHECK (stock >= 0),
  minimum_stock_level integer,
  notes text,
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  provider_id uuid REFERENCES providers (id),
  provider_code varchar(50),
  avoid_tracking boolean DEFAULT false,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_ingredients_organization_id ON ingredients (organization_id, name);

ALTER TABLE ingredients ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS ingredient_policy ON ingredients;
CREATE POLICY ingredient_policy ON ingredients
  FOR ALL TO authenticated, service_role
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
