CREATE TABLE IF NOT EXISTS inventory_losses (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  item_type varchar(20) NOT NULL CHECK (item_type IN ('product', 'ingredient')),
  product_id uuid REFERENCES products (id) ON DELETE SET NULL,
  ingredient_id uuid REFERENCES ingredients (id) ON DELETE SET NULL,
  item_name varchar(255) NOT NULL,
  unit varchar(10) NOT NULL CHECK (unit IN ('unit', 'kg', 'g', 'oz')),
  quantity numeric(12, 3) NOT NULL CHECK (quantity > 0),
  unit_cost numeric NOT NULL DEFAULT 0 CHECK (unit_cost >= 0),
  unit_price numeric CHECK (unit_price >= 0),
  source varchar(20) NOT NULL CHECK (source IN ('catalog', 'tab')),
  tab_id uuid REFERENCES tabs (id) ON DELETE SET NULL,
  tab_customer_name varchar(255),
  note text,
  reported_by uuid REFERENCES auth.users (id) ON DELETE SET NULL,
  reported_by_name varchar(255),
  reported_at timestamptz NOT NULL DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_inventory_losses_org_reported_at
  ON inventory_losses (organization_id, reported_at DESC);

ALTER TABLE inventory_losses ENABLE ROW LEVEL SECURITY;

-- Rows are written by the functions alone.
DROP POLICY IF EXISTS inventory_losses_select_admin ON inventory_losses;
CREATE POLICY inventory_losses_select_admin ON inventory_losses
  FOR SELECT TO authenticated
  USING (user_is_organization_admin((SELECT auth.uid()), organization_id));

DROP FUNCTION IF EXISTS public.inventory_loss_product_unit_cost(uuid);

-- A loss on a tab's line, report_tab_item_loss, stands in 51_net_price_four_decimals.
-- Dropped first: in some databases the function still returns an id.
DROP FUNCTION IF EXISTS public.report_catalog_loss(text, uuid, numeric, text, text);
CREATE FUNCTION public.report_catalog_loss(
  p_item_type text,
  p_item_id uuid,
  p_quantity numeric,
  p_note text DEFAULT NULL,
  p_reported_by_name text DEFAULT NULL
)
RETURNS void
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  product products;
  ingredient ingredients;
  loss inventory_losses;
BEGIN
  IF p_quantity IS NULL OR p_quantity <= 0 THEN
    RAISE EXCEPTION 'Loss quantity must be greater than zero';
  END IF;

  IF p_item_type = 'product' THEN
    SELECT * INTO product FROM products p WHERE p.id = p_item_id FOR UPDATE;
    IF NOT FOUND THEN
      RAISE EXCEPTION 'Product not found';
    END IF;
    IF NOT user_belongs_to_organization(auth.uid(), product.organization_id) THEN
      RAISE EXCEPTION 'Not allowed to report this loss';
    END IF;
    IF NOT product.is_sold_by_weight AND p_quantity <> trunc(p_quantity) THEN
      RAISE EXCEPTION 'Loss quantity must be a whole number';
    END IF;

    loss.organization_id := product.organization_id;
    loss.product_id := product.id;
    loss.item_name := product.name;
    loss.unit := CASE WHEN product.is_sold_by_weight THEN 'kg' ELSE 'unit' END;
    loss.unit_cost := coalesce(product.cost, 0);
    loss.unit_price := product.price;

    -- Below, a stock that nobody has counted yet (null) stays so.
    -- A composite product has no stock of its own to track, but its ingredients do.
    IF product.is_composite THEN
      UPDATE ingredients i
      SET stock = greatest(i.stock - p_quantity * r.quantity, 0)
      FROM product_ingredients r
      WHERE r.product_id = product.id
        AND i.id = r.ingredient_id
        AND i.organization_id = product.organization_id
        AND i.avoid_tracking IS NOT TRUE
        AND i.stock IS NOT NULL;
    ELSIF product.avoid_tracking IS NOT TRUE THEN
      UPDATE products p SET stock = greatest(p.stock - p_quantity, 0)
      WHERE p.id = product.id AND p.stock IS NOT NULL;
    END IF;

  ELSIF p_item_type = 'ingredient' THEN
    SELECT * INTO ingredient FROM ingredients i WHERE i.id = p_item_id FOR UPDATE;
    IF NOT FOUND THEN
      RAISE EXCEPTION 'Ingredient not found';
    END IF;
    IF NOT user_belongs_to_organization(auth.uid(), ingredient.organization_id) THEN
      RAISE EXCEPTION 'Not allowed to report this loss';
    END IF;

    loss.organization_id := ingredient.organization_id;
    loss.ingredient_id := ingredient.id;
    loss.item_name := ingredient.name;
    loss.unit := ingredient.unit;
    loss.unit_cost := coalesce(ingredient.cost, 0);

    IF ingredient.avoid_tracking IS NOT TRUE THEN
      UPDATE ingredients i SET stock = greatest(i.stock - p_quantity, 0)
      WHERE i.id = ingredient.id AND i.stock IS NOT NULL;
    END IF;

  ELSE
    RAISE EXCEPTION 'Invalid item type';
  END IF;

  INSERT INTO inventory_losses (
    organization_id, item_type, product_id, ingredient_id, item_name, unit, quantity,
    unit_cost, unit_price, source, note, reported_by, reported_by_name
  )
  VALUES (
    loss.organization_id, p_item_type, loss.product_id, loss.ingredient_id, loss.item_name,
    loss.unit, p_quantity, loss.unit_cost, loss.unit_price, 'catalog',
    nullif(btrim(p_note), ''), auth.uid(), nullif(btrim(p_reported_by_name), '')
  );
END
$$;

REVOKE ALL ON FUNCTION public.report_catalog_loss(text, uuid, numeric, text, text)
  FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.report_catalog_loss(text, uuid, numeric, text, text)
  TO authenticated, service_role;
