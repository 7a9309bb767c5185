CREATE TABLE IF NOT EXISTS product_modifier_categories (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  name varchar(100) NOT NULL,
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now(),
  CONSTRAINT uq_product_modifier_categories_org_name UNIQUE (organization_id, name)
);

ALTER TABLE product_modifier_categories ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS product_modifier_categories_policy ON product_modifier_categories;
CREATE POLICY product_modifier_categories_policy ON product_modifier_categories
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

ALTER TABLE product_modifiers ADD COLUMN IF NOT EXISTS category_id uuid;

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'product_modifiers_category_id_fkey'
      AND conrelid = 'public.product_modifiers'::regclass
  ) THEN
    ALTER TABLE product_modifiers ADD CONSTRAINT product_modifiers_category_id_fkey
      FOREIGN KEY (category_id) REFERENCES product_modifier_categories (id) ON DELETE SET NULL;
  END IF;
END
$$;

CREATE INDEX IF NOT EXISTS idx_product_modifiers_organization_category
  ON product_modifiers (organization_id, category_id);
