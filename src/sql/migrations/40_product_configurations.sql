-- A configurable product: its price is its own, the chosen ingredients only move stock.
CREATE TABLE IF NOT EXISTS product_configurations (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  product_id uuid NOT NULL REFERENCES products (id) ON DELETE CASCADE,
  is_active boolean NOT NULL DEFAULT true,
  created_at timestamptz NOT NULL DEFAULT now(),
  updated_at timestamptz NOT NULL DEFAULT now(),
  CONSTRAINT uq_product_configurations_product UNIQUE (product_id)
);

CREATE INDEX IF NOT EXISTS idx_product_configurations_org ON product_configurations (organization_id);
CREATE INDEX IF NOT EXISTS idx_product_configurations_product
  ON product_configurations (product_id);

CREATE TABLE IF NOT EXISTS product_configuration_groups (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  product_configuration_id uuid NOT NULL REFERENCES product_configurations (id) ON DELETE CASCADE,
  mode varchar(32) NOT NULL CHECK (mode IN ('fixed', 'choose', 'same_product')),
  required_units integer NOT NULL DEFAULT 1 CHECK (required_units >= 1),
  label varchar(255),
  created_at timestamptz NOT NULL DEFAULT now(),
  updated_at timestamptz NOT NULL DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_product_configuration_groups_config
  ON product_configuration_groups (product_configuration_id);

CREATE TABLE IF NOT EXISTS product_configuration_options (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  group_id uuid NOT NULL REFERENCES product_configuration_groups (id) ON DELETE CASCADE,
  ingredient_id uuid NOT NULL REFERENCES ingredients (id) ON DELETE CASCADE,
  quantity numeric(10, 2) NOT NULL DEFAULT 1 CHECK (quantity > 0),
  default_quantity integer NOT NULL DEFAULT 0 CHECK (default_quantity >= 0),
  created_at timestamptz NOT NULL DEFAULT now(),
  updated_at timestamptz NOT NULL DEFAULT now(),
  CONSTRAINT uq_product_configuration_option UNIQUE (group_id, ingredient_id)
);

CREATE INDEX IF NOT EXISTS idx_product_configuration_options_group
  ON product_configuration_options (group_id);
CREATE INDEX IF NOT EXISTS idx_product_configuration_options_ingredient
  ON product_configuration_options (ingredient_id);

-- What was chosen for one tab line, for each unit of it.
CREATE TABLE IF NOT EXISTS tab_item_configuration_components (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  tab_item_id uuid NOT NULL REFERENCES tab_items (id) ON DELETE CASCADE,
  ingredient_id uuid NOT NULL REFERENCES ingredients (id) ON DELETE RESTRICT,
  quantity numeric(10, 2) NOT NULL CHECK (quantity > 0),
  ingredient_name varchar(255) NOT NULL,
  created_at timestamptz NOT NULL DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_tab_item_configuration_components_tab_item
  ON tab_item_configuration_components (tab_item_id);
CREATE INDEX IF NOT EXISTS idx_tab_item_configuration_components_ingredient
  ON tab_item_configuration_components (ingredient_id);

ALTER TABLE product_configurations ENABLE ROW LEVEL SECURITY;
ALTER TABLE product_configuration_groups ENABLE ROW LEVEL SECURITY;
ALTER TABLE product_configuration_options ENABLE ROW LEVEL SECURITY;
ALTER TABLE tab_item_configuration_components ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS product_configurations_policy ON product_configurations;
CREATE POLICY product_configurations_policy ON product_configurations
  FOR ALL TO authenticated, service_role
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

-- Each part belongs to whoever sees the whole, whose own policy holds in these tests.
DROP POLICY IF EXISTS product_configuration_groups_policy ON product_configuration_groups;
CREATE POLICY product_configuration_groups_policy ON product_configuration_groups
  FOR ALL TO authenticated, service_role
  USING (EXISTS (SELECT 1 FROM product_configurations d WHERE d.id = product_configuration_id));

DROP POLICY IF EXISTS product_configuration_options_policy ON product_configuration_options;
CREATE POLICY product_configuration_options_policy ON product_configuration_options
  FOR ALL TO authenticated, service_role
  USING (EXISTS (SELECT 1 FROM product_configuration_groups g WHERE g.id = group_id));

DROP POLICY IF EXISTS tab_item_configuration_components_policy ON tab_item_configuration_components;
CREATE POLICY tab_item_configuration_components_policy ON tab_item_configuration_components
  FOR ALL TO authenticated, service_role
  USING (EXISTS (SELECT 1 FROM tab_items i WHERE i.id = tab_item_id));

-- Sold lines hold on to the products and ingredients they were made of. When a whole organization goes,
-- its lines have to go first.
CREATE OR REPLACE FUNCTION public.delete_tabs_of_organization()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
BEGIN
  DELETE FROM sales WHERE organization_id = OLD.id;
  DELETE FROM tabs WHERE organization_id = OLD.id;
  RETURN OLD;
END
$$;

REVOKE ALL ON FUNCTION public.delete_tabs_of_organization() FROM PUBLIC, anon, authenticated;

DROP TRIGGER IF EXISTS trg_delete_tabs_of_organization ON organizations;
CREATE TRIGGER trg_delete_tabs_of_organization
  BEFORE DELETE ON organizations
  FOR EACH ROW EXECUTE FUNCTION delete_tabs_of_organization();
