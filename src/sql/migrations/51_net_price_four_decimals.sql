-- With IVA and service on top, one cent of a net price moves the final price by more than a cent, so
-- some whole-colón prices could not be stored.
DO $$
DECLARE
  price record;
BEGIN
  FOR price IN
    SELECT c.table_name, c.column_name
    FROM information_schema.columns c
    WHERE c.table_schema = 'public'
      AND (c.table_name, c.column_name) IN (
        ('products', 'price'),
        ('product_modifiers', 'price'),
        ('tab_items', 'unit_price'),
        ('tab_item_modifiers', 'price')
      )
      AND c.numeric_scale IS DISTINCT FROM 4
  LOOP
    EXECUTE format(
      'ALTER TABLE public.%I ALTER COLUMN %I TYPE numeric(12, 4)',
      price.table_name, price.column_name
    );
  END LOOP;
END
$$;

-- The stock left when the line was ordered, so a loss only shortens the line.
DROP FUNCTION IF EXISTS public.report_tab_item_loss(uuid, numeric, text, text);
DROP FUNCTION IF EXISTS public.report_tab_item_loss(uuid, numeric, text, text, uuid, uuid);
CREATE FUNCTION public.report_tab_item_loss(
  p_tab_item_id uuid,
  p_quantity numeric,
  p_note text DEFAULT NULL,
  p_reported_by_name text DEFAULT NULL,
  -- Given by registers that may ask again when the answer was lost.
  p_organization_id uuid DEFAULT NULL,
  p_write_id uuid DEFAULT NULL
)
RETURNS void
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  line tab_items;
  tab tabs;
  product products;
  by_weight boolean;
  ordered numeric;
  remaining numeric;
  rate numeric;
BEGIN
  IF p_quantity IS NULL OR p_quantity <= 0 THEN
    RAISE EXCEPTION 'Loss quantity must be greater than zero';
  END IF;
  IF p_write_id IS NOT NULL THEN
    IF begin_register_write(p_organization_id, 'report loss', p_write_id) IS NOT NULL THEN
      RETURN;
    END IF;
    PERFORM finish_register_write(p_organization_id, 'report loss', p_write_id, '{}');
  END IF;

  SELECT * INTO line FROM tab_items i WHERE i.id = p_tab_item_id FOR UPDATE;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Tab item not found';
  END IF;
  SELECT * INTO tab FROM tabs t WHERE t.id = line.tab_id;
  IF NOT user_belongs_to_organization(auth.uid(), tab.organization_id) THEN
    RAISE EXCEPTION 'Not allowed to report this loss';
  END IF;
  IF tab.is_open IS NOT TRUE THEN
    RAISE EXCEPTION 'Tab is closed';
  END IF;
  IF EXISTS (SELECT 1 FROM tab_item_promotion_components c WHERE c.tab_item_id = line.id)
    OR EXISTS (SELECT 1 FROM tab_item_modifiers m WHERE m.tab_item_id = line.id)
  THEN
    RAISE EXCEPTION 'Losses on promotion lines or lines with modifiers are not supported';
  END IF;

  by_weight := line.weight_kg IS NOT NULL;
  ordered := coalesce(line.weight_kg, line.quantity, 0);
  IF p_quantity > ordered THEN
    RAISE EXCEPTION 'Loss quantity exceeds the tab line';
  END IF;
  IF NOT by_weight AND p_quantity <> trunc(p_quantity) THEN
    RAISE EXCEPTION 'Loss quantity must be a whole number';
  END IF;

  SELECT * INTO product FROM products p WHERE p.id = line.product_id;
  -- A weighed line is priced as a whole.
  rate := CASE WHEN by_weight THEN line.unit_price / line.weight_kg ELSE line.unit_price END;

  INSERT INTO inventory_losses (
    organization_id, item_type, product_id, item_name, unit, quantity, unit_cost, unit_price,
    source, tab_id, tab_customer_name, note, reported_by, reported_by_name
  )
  VALUES (
    tab.organization_id, 'product', line.product_id, line.product_name,
    CASE WHEN by_weight THEN 'kg' ELSE 'unit' END, p_quantity, coalesce(product.cost, 0), rate,
    'tab', tab.id, tab.customer_name,
    nullif(btrim(p_note), ''), auth.uid(), nullif(btrim(p_reported_by_name), '')
  );

  remaining := ordered - p_quantity;
  IF remaining <= 0 THEN
    DELETE FROM tab_items i WHERE i.id = line.id;
  ELSIF by_weight THEN
    UPDATE tab_items i
    SET
      weight_kg = remaining,
      unit_price = round(
        CASE WHEN product.price > 0 THEN product.price ELSE rate END * remaining, 4
      )
    WHERE i.id = line.id;
  ELSE
    UPDATE tab_items i SET quantity = remaining WHERE i.id = line.id;
  END IF;
END
$$;

REVOKE ALL ON FUNCTION public.report_tab_item_loss(uuid, numeric, text, text, uuid, uuid)
  FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.report_tab_item_loss(uuid, numeric, text, text, uuid, uuid)
  TO authenticated, service_role;
