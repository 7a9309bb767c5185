-- Writes a configurable product's definition, new or known, and replaces its groups as a whole.
-- Row security applies.
CREATE OR REPLACE FUNCTION public.save_configuration(
  p_organization_id uuid, p_id uuid, p_product_id uuid, p_is_active boolean, p_groups jsonb
)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  missing text;
BEGIN
  PERFORM require_products(p_organization_id, jsonb_build_array(p_product_id));
  IF EXISTS (SELECT FROM product_promotions WHERE promo_product_id = p_product_id) THEN
    RAISE EXCEPTION 'This product is already a promotion';
  END IF;
  SELECT wanted.id INTO missing
  FROM jsonb_array_elements_text(
    jsonb_path_query_array(p_groups, '$[*].options[*].ingredient_id')
  ) WITH ORDINALITY AS wanted (id, place)
  WHERE NOT EXISTS (
    SELECT FROM ingredients i
    WHERE i.id = wanted.id::uuid AND i.organization_id = p_organization_id
  )
  ORDER BY wanted.place
  LIMIT 1;
  IF FOUND THEN
    RAISE EXCEPTION 'Ingredient % does not belong to this organization or does not exist', missing;
  END IF;

  INSERT INTO product_configurations (id, organization_id, product_id, is_active)
  VALUES (p_id, p_organization_id, p_product_id, p_is_active)
  ON CONFLICT (id) DO UPDATE SET
    product_id = excluded.product_id,
    is_active = excluded.is_active,
    updated_at = now();

  DELETE FROM product_configuration_groups WHERE product_configuration_id = p_id;
  INSERT INTO product_configuration_groups (
    id, product_configuration_id, mode, required_units, label
  )
  SELECT g.id, p_id, g.mode, g.required_units, g.label
  FROM jsonb_to_recordset(p_groups) AS g (id uuid, mode text, required_units integer, label text);
  INSERT INTO product_configuration_options (
    id, group_id, ingredient_id, quantity, default_quantity
  )
  SELECT o.id, g.id, o.ingredient_id, o.quantity, coalesce(o.default_quantity, 0)
  FROM jsonb_to_recordset(p_groups) AS g (id uuid, options jsonb)
  CROSS JOIN jsonb_to_recordset(g.options)
    AS o (id uuid, ingredient_id uuid, quantity numeric, default_quantity integer);

  PERFORM follow_definition(p_product_id, p_is_active);
END
$$;

REVOKE ALL ON FUNCTION public.save_configuration(uuid, uuid, uuid, boolean, jsonb)
  FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.save_configuration(uuid, uuid, uuid, boolean, jsonb)
  TO authenticated, service_role;
