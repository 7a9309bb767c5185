ALTER TABLE product_modifiers ADD COLUMN IF NOT EXISTS price numeric(10, 2) NOT NULL DEFAULT 0;

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'product_modifiers_price_non_negative'
      AND conrelid = 'public.product_modifiers'::regclass
  ) THEN
    ALTER TABLE product_modifiers ADD CONSTRAINT product_modifiers_price_non_negative
      CHECK (price >= 0);
  END IF;
END
$$;

CREATE TABLE IF NOT EXISTS product_modifier_ingredients (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  modifier_id uuid NOT NULL REFERENCES product_modifiers (id) ON DELETE CASCADE,
  ingredient_id uuid NOT NULL REFERENCES ingredients (id) ON DELETE CASCADE,
  quantity decimal(10, 2) NOT NULL CHECK (quantity > 0),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now(),
  CONSTRAINT uq_product_modifier_ingredient UNIQUE (modifier_id, ingredient_id)
);

CREATE INDEX IF NOT EXISTS idx_product_modifier_ingredients_ingredient
  ON product_modifier_ingredients (ingredient_id);
CREATE INDEX IF NOT EXISTS idx_product_modifier_ingredients_organization
  ON product_modifier_ingredients (organization_id);

ALTER TABLE product_modifier_ingredients ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS product_modifier_ingredients_policy ON product_modifier_ingredients;
CREATE POLICY product_modifier_ingredients_policy ON product_modifier_ingredients
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

-- What was charged on a line, whatever becomes of the modifier.
CREATE TABLE IF NOT EXISTS tab_item_modifiers (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  tab_item_id uuid NOT NULL REFERENCES tab_items (id) ON DELETE CASCADE,
  modifier_id uuid REFERENCES product_modifiers (id) ON DELETE SET NULL,
  name varchar(255) NOT NULL,
  price numeric(10, 2) NOT NULL DEFAULT 0 CHECK (price >= 0),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz NOT NULL DEFAULT now(),
  -- Devices repeat a write by upserting on exactly these two columns.
  CONSTRAINT uq_tab_item_modifier UNIQUE (tab_item_id, modifier_id)
);

CREATE INDEX IF NOT EXISTS idx_tab_item_modifiers_modifier ON tab_item_modifiers (modifier_id);
CREATE INDEX IF NOT EXISTS idx_tab_item_modifiers_organization
  ON tab_item_modifiers (organization_id);

ALTER TABLE tab_item_modifiers ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS tab_item_modifiers_policy ON tab_item_modifiers;
CREATE POLICY tab_item_modifiers_policy ON tab_item_modifiers
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

-- A deletion is told to the members of the row's organization, which only the whole old row names.
ALTER TABLE tab_item_modifiers REPLICA IDENTITY FULL;

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_publication_tables
    WHERE pubname = 'supabase_realtime' AND schemaname = 'public'
      AND tablename = 'tab_item_modifiers'
  ) THEN
    ALTER PUBLICATION supabase_realtime ADD TABLE public.tab_item_modifiers;
  END IF;
END
$$;
