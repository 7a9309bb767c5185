-- Recipes, bundles and configurable products are replaced whole: a failure leaves the old definition.
-- These run with the caller's rights, so row security decides who may.
CREATE OR REPLACE FUNCTION public.replace_product_recipe(
  p_organization_id uuid, p_product_id uuid, p_lines jsonb
)
RETURNS SETOF product_ingredients
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  DELETE FROM product_ingredients WHERE product_id = p_product_id;
  RETURN QUERY
    INSERT INTO product_ingredients (product_id, ingredient_id, quantity, organization_id, created_at)
    SELECT p_product_id, l.ingredient_id, l.quantity, p_organization_id, clock_timestamp()
    FROM jsonb_to_recordset(p_lines) AS l (ingredient_id uuid, quantity numeric)
    RETURNING *;
END
$$;

CREATE OR REPLACE FUNCTION public.replace_modifier_recipe(
  p_organization_id uuid, p_modifier_id uuid, p_lines jsonb
)
RETURNS void
LANGUAGE sql SET search_path = public, pg_temp
AS $$
  DELETE FROM product_modifier_ingredients WHERE modifier_id = p_modifier_id;
  INSERT INTO product_modifier_ingredients (modifier_id, ingredient_id, quantity, organization_id)
  SELECT p_modifier_id, l.ingredient_id, l.quantity, p_organization_id
  FROM jsonb_to_recordset(p_lines) AS l (ingredient_id uuid, quantity numeric)
  WHERE l.quantity > 0;
$$;

-- Creates or changes a bundle. Its product is switched on and off with it, and opens no modifiers.
CREATE OR REPLACE FUNCTION public.save_promotion(
  p_organization_id uuid, p_promotion_id uuid, p_promo_product_id uuid, p_is_active boolean,
  p_groups jsonb
)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  new_group record;
  new_group_id uuid;
BEGIN
  INSERT INTO product_promotions (id, organization_id, promo_product_id, is_active)
  VALUES (p_promotion_id, p_organization_id, p_promo_product_id, p_is_active)
  ON CONFLICT (id) DO UPDATE
  SET promo_product_id = p_promo_product_id, is_active = p_is_active, updated_at = now();

  DELETE FROM product_promotion_groups WHERE product_promotion_id = p_promotion_id;
  FOR new_group IN
    SELECT * FROM jsonb_to_recordset(p_groups)
      AS g (mode text, required_units integer, label text, options jsonb)
  LOOP
    INSERT INTO product_promotion_groups (product_promotion_id, mode, required_units, label)
    VALUES (p_promotion_id, new_group.mode, new_group.required_units, new_group.label)
    RETURNING id INTO new_group_id;
    INSERT INTO product_promotion_options (group_id, component_product_id, default_quantity)
    SELECT new_group_id, o.component_product_id, coalesce(o.default_quantity, 0)
    FROM jsonb_to_recordset(new_group.options)
      AS o (component_product_id uuid, default_quantity integer);
  END LOOP;

  UPDATE products
  SET is_enabled = p_is_active, default_modifier_category_id = NULL, updated_at = now()
  WHERE id = p_promo_product_id AND organization_id = p_organization_id;
END
$$;

-- The same for a configurable product, whose options are ingredients.
CREATE OR REPLACE FUNCTION public.save_product_configuration(
  p_organization_id uuid, p_configuration_id uuid, p_product_id uuid, p_is_active boolean,
  p_groups jsonb
)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  new_group record;
  new_group_id uuid;
BEGIN
  INSERT INTO product_configurations (id, organization_id, product_id, is_active)
  VALUES (p_configuration_id, p_organization_id, p_product_id, p_is_active)
  ON CONFLICT (id) DO UPDATE
  SET product_id = p_product_id, is_active = p_is_active, updated_at = now();

  DELETE FROM product_configuration_groups WHERE product_configuration_id = p_configuration_id;
  FOR new_group IN
    SELECT * FROM jsonb_to_recordset(p_groups)
      AS g (mode text, required_units integer, label text, options jsonb)
  LOOP
    INSERT INTO product_configuration_groups (product_configuration_id, mode, required_units, label)
    VALUES (p_configuration_id, new_group.mode, new_group.required_units, new_group.label)
    RETURNING id INTO new_group_id;
    INSERT INTO product_configuration_options (group_id, ingredient_id, quantity, default_quantity)
    SELECT new_group_id, o.ingredient_id, o.quantity, coalesce(o.default_quantity, 0)
    FROM jsonb_to_recordset(new_group.options)
      AS o (ingredient_id uuid, quantity numeric, default_quantity integer);
  END LOOP;

  UPDATE products
  SET is_enabled = p_is_active, default_modifier_category_id = NULL, updated_at = now()
  WHERE id = p_product_id AND organization_id = p_organization_id;
END
$$;

REVOKE ALL ON FUNCTION
  public.replace_product_recipe(uuid, uuid, jsonb),
  public.replace_modifier_recipe(uuid, uuid, jsonb),
  public.save_promotion(uuid, uuid, uuid, boolean, jsonb),
  public.save_product_configuration(uuid, uuid, uuid, boolean, jsonb)
FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION
  public.replace_product_recipe(uuid, uuid, jsonb),
  public.replace_modifier_recipe(uuid, uuid, jsonb),
  public.save_promotion(uuid, uuid, uuid, boolean, jsonb),
  public.save_product_configuration(uuid, uuid, uuid, boolean, jsonb)
TO authenticated, service_role;
