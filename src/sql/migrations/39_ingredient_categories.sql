CREATE TABLE IF NOT EXISTS ingredient_categories (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  name varchar(100) NOT NULL,
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now(),
  CONSTRAINT uq_ingredient_categories_org_name UNIQUE (organization_id, name)
);

ALTER TABLE ingredient_categories ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS ingredient_categories_policy ON ingredient_categories;
CREATE POLICY ingredient_categories_policy ON ingredient_categories
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

ALTER TABLE ingredients ADD COLUMN IF NOT EXISTS category_id uuid;

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'ingredients_category_id_fkey' AND conrelid = 'public.ingredients'::regclass
  ) THEN
    ALTER TABLE ingredients ADD CONSTRAINT ingredients_category_id_fkey
      FOREIGN KEY (category_id) REFERENCES ingredient_categories (id) ON DELETE SET NULL;
  END IF;
END
$$;

CREATE INDEX IF NOT EXISTS idx_ingredients_organization_category
  ON ingredients (organization_id, category_id);
