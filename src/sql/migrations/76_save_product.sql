-- Writes a product, new or known, and its recipe as one. What the record leaves out stays as it is:
-- the stock, above all, which the sales may have moved since the product was opened. Without a recipe
-- given, the recipe stays. Row security applies.
CREATE OR REPLACE FUNCTION public.save_product(
  p_organization_id uuid, p_id uuid, p_is_new boolean, p_product jsonb, p_recipe jsonb DEFAULT NULL
)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  -- Asked for again, because the answer was lost, it finds the product made and makes no second one.
  IF p_is_new THEN
    INSERT INTO products (id, organization_id, name, category, price)
    VALUES (
      p_id, p_organization_id, p_product ->> 'name', p_product ->> 'category',
      (p_product ->> 'price')::numeric
    )
    ON CONFLICT (id) DO NOTHING;
  END IF;

  UPDATE products p
  SET (
    name, category, category_id, cost, price, stock, minimum_stock_level, provider_id,
    provider_code, sku, notes, avoid_tracking, is_enabled, available_weekdays, is_pinned,
    is_composite, is_sold_by_weight, default_modifier_category_id, updated_at
  ) = (
    SELECT
      n.name, n.category, n.category_id, n.cost, n.price, n.stock, n.minimum_stock_level,
      n.provider_id, n.provider_code, n.sku, n.notes, n.avoid_tracking, n.is_enabled,
      n.available_weekdays, n.is_pinned, n.is_composite, n.is_sold_by_weight,
      n.default_modifier_category_id, now()
    FROM jsonb_populate_record(p, p_product) n
  )
  WHERE p.id = p_id AND p.organization_id = p_organization_id;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Product not found' USING ERRCODE = 'PT404';
  END IF;

  IF p_recipe IS NOT NULL THEN
    PERFORM replace_recipe(p_organization_id, p_id, p_recipe);
  END IF;
END
$$;

REVOKE ALL ON FUNCTION public.save_product(uuid, uuid, boolean, jsonb, jsonb) FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.save_product(uuid, uuid, boolean, jsonb, jsonb)
TO authenticated, service_role;
