-- Replaces what a composite product is made of; the lines keep the order in which they are given.
-- Row security applies.
CREATE OR REPLACE FUNCTION public.replace_recipe(
  p_organization_id uuid, p_product_id uuid, p_lines jsonb
)
RETURNS SETOF product_ingredients
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  PERFORM FROM products p
  WHERE p.id = p_product_id AND p.organization_id = p_organization_id
  FOR NO KEY UPDATE;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Product not found' USING ERRCODE = 'PT404';
  END IF;

  DELETE FROM product_ingredients WHERE product_id = p_product_id;
  RETURN QUERY
    INSERT INTO product_ingredients (
      product_id, ingredient_id, quantity, organization_id, created_at
    )
    SELECT
      p_product_id, line.ingredient_id, line.quantity, p_organization_id,
      now() + line.place * interval '1 microsecond'
    FROM ROWS FROM (jsonb_to_recordset(p_lines) AS (ingredient_id uuid, quantity numeric))
      WITH ORDINALITY AS line (ingredient_id, quantity, place)
    -- An ingredient deleted meanwhile leaves the recipe, as it left the others.
    JOIN ingredients i
      ON i.id = line.ingredient_id AND i.organization_id = p_organization_id
    RETURNING *;
END
$$;

-- Writes a modifier, new or known, and its recipe. What the record of a known one leaves out stays as
-- it is; without ingredients given, so does the recipe.
CREATE OR REPLACE FUNCTION public.save_modifier(
  p_organization_id uuid, p_id uuid, p_modifier jsonb, p_ingredients jsonb DEFAULT NULL
)
RETURNS product_modifiers
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  modifier product_modifiers;
BEGIN
  SELECT * INTO modifier FROM product_modifiers WHERE id = p_id FOR UPDATE;
  IF NOT FOUND AND NOT p_modifier ?& ARRAY['name', 'type', 'notes', 'price', 'category_id'] THEN
    RAISE EXCEPTION 'Modifier not found' USING ERRCODE = 'PT404';
  END IF;
  modifier := jsonb_populate_record(modifier, p_modifier);

  INSERT INTO product_modifiers AS known (
    id, organization_id, name, type, notes, price, category_id
  ) VALUES (
    p_id, p_organization_id, modifier.name, modifier.type, modifier.notes,
    coalesce(modifier.price, 0), modifier.category_id
  )
  ON CONFLICT (id) DO UPDATE SET
    name = excluded.name,
    type = excluded.type,
    notes = excluded.notes,
    price = excluded.price,
    category_id = excluded.category_id,
    updated_at = now()
  RETURNING * INTO modifier;

  IF p_ingredients IS NOT NULL THEN
    DELETE FROM product_modifier_ingredients WHERE modifier_id = p_id;
    INSERT INTO product_modifier_ingredients (
      modifier_id, ingredient_id, quantity, organization_id
    )
    SELECT p_id, line.ingredient_id, line.quantity, modifier.organization_id
    FROM jsonb_to_recordset(p_ingredients) AS line (ingredient_id uuid, quantity numeric)
    JOIN ingredients i
      ON i.id = line.ingredient_id AND i.organization_id = modifier.organization_id
    WHERE line.quantity > 0;
  END IF;
  RETURN modifier;
END
$$;

REVOKE ALL ON FUNCTION
  public.replace_recipe(uuid, uuid, jsonb),
  public.save_modifier(uuid, uuid, jsonb, jsonb)
FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION
  public.replace_recipe(uuid, uuid, jsonb),
  public.save_modifier(uuid, uuid, jsonb, jsonb)
TO authenticated, service_role;
