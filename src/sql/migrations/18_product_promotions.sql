-- A bundle: the product that is sold, and the products it hands out.
CREATE TABLE IF NOT EXISTS product_promotions (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  promo_product_id uuid NOT NULL REFERENCES products (id) ON DELETE CASCADE,
  is_active boolean NOT NULL DEFAULT true,
  created_at timestamptz NOT NULL DEFAULT now(),
  updated_at timestamptz NOT NULL DEFAULT now(),
  CONSTRAINT uq_product_promotions_promo_product UNIQUE (promo_product_id)
);

CREATE INDEX IF NOT EXISTS idx_product_promotions_org ON product_promotions (organization_id);
CREATE INDEX IF NOT EXISTS idx_product_promotions_promo_product
  ON product_promotions (promo_product_id);

CREATE TABLE IF NOT EXISTS product_promotion_groups (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  product_promotion_id uuid NOT NULL REFERENCES product_promotions (id) ON DELETE CASCADE,
  mode varchar(32) NOT NULL CHECK (mode IN ('fixed', 'choose', 'same_product')),
  required_units integer NOT NULL DEFAULT 1 CHECK (required_units >= 1),
  label varchar(255),
  created_at timestamptz NOT NULL DEFAULT now(),
  updated_at timestamptz NOT NULL DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_product_promotion_groups_promo
  ON product_promotion_groups (product_promotion_id);

CREATE TABLE IF NOT EXISTS product_promotion_options (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  group_id uuid NOT NULL REFERENCES product_promotion_groups (id) ON DELETE CASCADE,
  component_product_id uuid NOT NULL REFERENCES products (id) ON DELETE CASCADE,
  default_quantity integer NOT NULL DEFAULT 0 CHECK (default_quantity >= 0),
  created_at timestamptz NOT NULL DEFAULT now(),
  updated_at timestamptz NOT NULL DEFAULT now(),
  CONSTRAINT uq_product_promotion_option UNIQUE (group_id, component_product_id)
);

CREATE INDEX IF NOT EXISTS idx_product_promotion_options_group
  ON product_promotion_options (group_id);
CREATE INDEX IF NOT EXISTS idx_product_promotion_options_component
  ON product_promotion_options (component_product_id);

-- What was chosen for one tab line, for each unit of it.
CREATE TABLE IF NOT EXISTS tab_item_promotion_components (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  tab_item_id uuid NOT NULL REFERENCES tab_items (id) ON DELETE CASCADE,
  component_product_id uuid NOT NULL REFERENCES products (id) ON DELETE RESTRICT,
  quantity integer NOT NULL CHECK (quantity >= 1),
  product_name varchar(255) NOT NULL,
  created_at timestamptz NOT NULL DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_tab_item_promotion_components_tab_item
  ON tab_item_promotion_components (tab_item_id);
CREATE INDEX IF NOT EXISTS idx_tab_item_promotion_components_product
  ON tab_item_promotion_components (component_product_id);

ALTER TABLE product_promotions ENABLE ROW LEVEL SECURITY;
ALTER TABLE product_promotion_groups ENABLE ROW LEVEL SECURITY;
ALTER TABLE product_promotion_options ENABLE ROW LEVEL SECURITY;
ALTER TABLE tab_item_promotion_components ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS product_promotions_policy ON product_promotions;
CREATE POLICY product_promotions_policy ON product_promotions
  FOR ALL TO authenticated, service_role
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

-- Each part belongs to whoever sees the whole, whose own policy holds in these tests.
DROP POLICY IF EXISTS product_promotion_groups_policy ON product_promotion_groups;
CREATE POLICY product_promotion_groups_policy ON product_promotion_groups
  FOR ALL TO authenticated, service_role
  USING (EXISTS (SELECT 1 FROM product_promotions d WHERE d.id = product_promotion_id));

DROP POLICY IF EXISTS product_promotion_options_policy ON product_promotion_options;
CREATE POLICY product_promotion_options_policy ON product_promotion_options
  FOR ALL TO authenticated, service_role
  USING (EXISTS (SELECT 1 FROM product_promotion_groups g WHERE g.id = group_id));

DROP POLICY IF EXISTS tab_item_promotion_components_policy ON tab_item_promotion_components;
CREATE POLICY tab_item_promotion_components_policy ON tab_item_promotion_components
  FOR ALL TO authenticated, service_role
  USING (EXISTS (SELECT 1 FROM tab_items i WHERE i.id = tab_item_id));
