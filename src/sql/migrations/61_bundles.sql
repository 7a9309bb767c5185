-- Refuses the first of these products that is not the organization's.
CREATE OR REPLACE FUNCTION public.require_products(p_organization_id uuid, p_product_ids jsonb)
RETURNS void
LANGUAGE plpgsql STABLE SET search_path = public, pg_temp
AS $$
DECLARE
  missing text;
BEGIN
  SELECT wanted.id INTO missing
  FROM jsonb_array_elements_text(p_product_ids) WITH ORDINALITY AS wanted (id, place)
  WHERE NOT EXISTS (
    SELECT FROM products p
    WHERE p.id = wanted.id::uuid AND p.organization_id = p_organization_id
  )
  ORDER BY wanted.place
  LIMIT 1;
  IF FOUND THEN
    RAISE EXCEPTION 'Product % does not belong to this organization or does not exist', missing;
  END IF;
END
$$;

-- A bundle or configurable product is on sale exactly when its definition is active, and never opens
-- the modifiers: the cashier chooses its parts instead.
CREATE OR REPLACE FUNCTION public.follow_definition(p_product_id uuid, p_is_active boolean)
RETURNS void
LANGUAGE sql SET search_path = public, pg_temp
AS $$
  UPDATE products
  SET is_enabled = p_is_active, default_modifier_category_id = NULL, updated_at = now()
  WHERE id = p_product_id;
$$;

-- Writes a bundle, new or known, and replaces its groups as a whole. Row security applies.
CREATE OR REPLACE FUNCTION public.save_promotion(
  p_organization_id uuid, p_id uuid, p_product_id uuid, p_is_active boolean, p_groups jsonb
)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  PERFORM require_products(
    p_organization_id,
    jsonb_build_array(p_product_id)
      || jsonb_path_query_array(p_groups, '$[*].options[*].component_product_id')
  );

  INSERT INTO product_promotions (id, organization_id, promo_product_id, is_active)
  VALUES (p_id, p_organization_id, p_product_id, p_is_active)
  ON CONFLICT (id) DO UPDATE SET
    promo_product_id = excluded.promo_product_id,
    is_active = excluded.is_active,
    updated_at = now();

  DELETE FROM product_promotion_groups WHERE product_promotion_id = p_id;
  INSERT INTO product_promotion_groups (id, product_promotion_id, mode, required_units, label)
  SELECT g.id, p_id, g.mode, g.required_units, g.label
  FROM jsonb_to_recordset(p_groups) AS g (id uuid, mode text, required_units integer, label text);
  INSERT INTO product_promotion_options (id, group_id, component_product_id, default_quantity)
  SELECT o.id, g.id, o.component_product_id, coalesce(o.default_quantity, 0)
  FROM jsonb_to_recordset(p_groups) AS g (id uuid, options jsonb)
  CROSS JOIN jsonb_to_recordset(g.options)
    AS o (id uuid, component_product_id uuid, default_quantity integer);

  PERFORM follow_definition(p_product_id, p_is_active);
END
$$;

-- Taking a bundle product off sale switches its bundle off, and the other way round.
CREATE OR REPLACE FUNCTION public.switch_bundle_with_product()
RETURNS trigger
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  UPDATE product_promotions
  SET is_active = NEW.is_enabled IS NOT FALSE, updated_at = now()
  WHERE promo_product_id = NEW.id AND is_active <> (NEW.is_enabled IS NOT FALSE);
  RETURN NULL;
END
$$;

DROP TRIGGER IF EXISTS switch_bundle_with_product ON products;
CREATE TRIGGER switch_bundle_with_product
  AFTER UPDATE OF is_enabled ON products
  FOR EACH ROW EXECUTE FUNCTION public.switch_bundle_with_product();

REVOKE ALL ON FUNCTION
  public.require_products(uuid, jsonb),
  public.follow_definition(uuid, boolean),
  public.save_promotion(uuid, uuid, uuid, boolean, jsonb),
  public.switch_bundle_with_product()
FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION
  public.require_products(uuid, jsonb),
  public.follow_definition(uuid, boolean),
  public.save_promotion(uuid, uuid, uuid, boolean, jsonb),
  public.switch_bundle_with_product()
TO authenticated, service_role;
