CREATE TABLE IF NOT EXISTS tab_items (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  tab_id uuid REFERENCES tabs (id) ON DELETE CASCADE,
  product_id uuid REFERENCES products (id),
  product_name varchar(255) NOT NULL,
  product_category varchar(100) NOT NULL,
  quantity integer DEFAULT 1,
  unit_price decimal(10, 2) NOT NULL,
  discount decimal(5, 2) DEFAULT 0,
  notes text,
  customer_position integer,
  created_at timestamptz DEFAULT now()
);

ALTER TABLE tab_items
  ADD COLUMN IF NOT EXISTS notes text,
  ADD COLUMN IF NOT EXISTS customer_position integer,
  ADD COLUMN IF NOT EXISTS organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  ADD COLUMN IF NOT EXISTS weight_kg numeric(10, 3);

-- Each weigh-in is a line of its own.
ALTER TABLE tab_items DROP CONSTRAINT IF EXISTS tab_items_weight_kg_check;
ALTER TABLE tab_items ADD CONSTRAINT tab_items_weight_kg_check
  CHECK (weight_kg IS NULL OR (weight_kg > 0 AND quantity IS NOT DISTINCT FROM 1));

CREATE INDEX IF NOT EXISTS idx_tab_items_organization_id ON tab_items (organization_id);
CREATE INDEX IF NOT EXISTS idx_tab_items_tab_product ON tab_items (tab_id, product_id);
-- Deleting a product looks for the lines that still name it.
CREATE INDEX IF NOT EXISTS idx_tab_items_product_id ON tab_items (product_id);

-- Listeners filter by organization, and a deleted row carries it only under the full identity.
ALTER TABLE tab_items REPLICA IDENTITY FULL;

ALTER TABLE tab_items ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS "Users can manage tab items for open tabs in their organizations" ON tab_items;
DROP POLICY IF EXISTS "Users can view tab items in their organizations" ON tab_items;
DROP POLICY IF EXISTS tab_item_service_role_policy ON tab_items;
DROP POLICY IF EXISTS tab_item_policy ON tab_items;
-- A line belongs to whoever sees its tab, whose own policy holds here. Its `organization_id` is only
-- what its writer said.
CREATE POLICY tab_item_policy ON tab_items
  FOR ALL TO authenticated
  USING (EXISTS (SELECT 1 FROM tabs t WHERE t.id = tab_id));

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_publication_tables
    WHERE pubname = 'supabase_realtime' AND schemaname = 'public' AND tablename = 'tab_items'
  ) THEN
    ALTER PUBLICATION supabase_realtime ADD TABLE public.tab_items;
  END IF;
END
$$;
