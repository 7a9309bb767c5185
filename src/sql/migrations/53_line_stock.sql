-- What tab lines draw on: a bundle its products, a configured line its chosen ingredients, any other
-- line its product and the ingredients of its modifiers. A composite product draws on its recipe.
CREATE OR REPLACE FUNCTION public.list_line_stock(p_lines uuid[], p_amounts numeric[])
RETURNS TABLE (product_id uuid, ingredient_id uuid, amount numeric)
LANGUAGE sql STABLE SET search_path = public, pg_temp
AS $$
  WITH lines AS (
    SELECT i.id, i.product_id, l.amount,
      EXISTS (SELECT FROM tab_item_promotion_components c WHERE c.tab_item_id = i.id) AS is_bundle,
      EXISTS (SELECT FROM tab_item_configuration_components c WHERE c.tab_item_id = i.id)
        AS is_configured
    FROM unnest(p_lines, p_amounts) AS l (id, amount)
    JOIN tab_items i ON i.id = l.id
  ),
  articles AS (
    SELECT c.component_product_id AS id, lines.amount * c.quantity AS amount
    FROM lines JOIN tab_item_promotion_components c ON c.tab_item_id = lines.id
    UNION ALL
    SELECT lines.product_id, lines.amount
    FROM lines WHERE NOT is_bundle AND NOT is_configured
  )
  SELECT p.id, NULL::uuid, a.amount
  FROM articles a JOIN products p ON p.id = a.id
  WHERE NOT p.is_composite
  UNION ALL
  SELECT NULL, r.ingredient_id, a.amount * r.quantity
  FROM articles a
  JOIN products p ON p.id = a.id AND p.is_composite
  JOIN product_ingredients r ON r.product_id = p.id
  UNION ALL
  SELECT NULL, c.ingredient_id, lines.amount * c.quantity
  FROM lines JOIN tab_item_configuration_components c ON c.tab_item_id = lines.id
  WHERE NOT is_bundle
  UNION ALL
  SELECT NULL, r.ingredient_id, lines.amount * r.quantity
  FROM lines
  JOIN tab_item_modifiers m ON m.tab_item_id = lines.id
  JOIN product_modifier_ingredients r ON r.modifier_id = m.modifier_id
  WHERE NOT is_bundle AND NOT is_configured;
$$;

-- Moves the stock behind tab lines: a negative amount takes, a positive one gives back. Call it while
-- the lines exist. Articles change in the order of their ids, so that two registers never wait for
-- each other in a circle.
CREATE OR REPLACE FUNCTION public.move_line_stock(
  p_organization_id uuid, p_lines uuid[], p_amounts numeric[]
)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  move record;
BEGIN
  FOR move IN
    SELECT s.product_id, s.ingredient_id, sum(s.amount) AS amount
    FROM list_line_stock(p_lines, p_amounts) s
    GROUP BY s.product_id, s.ingredient_id
    HAVING sum(s.amount) <> 0
    ORDER BY s.product_id, s.ingredient_id
  LOOP
    IF move.product_id IS NOT NULL THEN
      UPDATE products
      SET stock = greatest(0, coalesce(stock, 0) + move.amount), updated_at = now()
      WHERE id = move.product_id
        AND organization_id = p_organization_id
        AND avoid_tracking IS NOT TRUE
        AND (move.amount > 0 OR stock > 0);
    ELSE
      UPDATE ingredients
      SET stock = greatest(0, coalesce(stock, 0) + move.amount), updated_at = now()
      WHERE id = move.ingredient_id
        AND organization_id = p_organization_id
        AND avoid_tracking IS NOT TRUE;
    END IF;
  END LOOP;
END
$$;

REVOKE ALL ON FUNCTION
  public.list_line_stock(uuid[], numeric[]),
  public.move_line_stock(uuid, uuid[], numeric[])
FROM PUBLIC, anon, authenticated, service_role;

-- Stock that staff correct, or that a delivery brings. Row security applies.
CREATE OR REPLACE FUNCTION public.add_product_stock(p_product_id uuid, p_amount numeric)
RETURNS numeric
LANGUAGE sql SET search_path = public, pg_temp
AS $$
  UPDATE products
  SET stock = greatest(0, coalesce(stock, 0) + p_amount), updated_at = now()
  WHERE id = p_product_id
  RETURNING stock;
$$;

CREATE OR REPLACE FUNCTION public.add_ingredient_stock(p_ingredient_id uuid, p_amount numeric)
RETURNS numeric
LANGUAGE sql SET search_path = public, pg_temp
AS $$
  UPDATE ingredients
  SET
    stock = CASE
      WHEN avoid_tracking THEN stock
      ELSE greatest(0, coalesce(stock, 0) + p_amount)
    END,
    updated_at = now()
  WHERE id = p_ingredient_id
  RETURNING stock;
$$;

REVOKE ALL ON FUNCTION
  public.add_product_stock(uuid, numeric),
  public.add_ingredient_stock(uuid, numeric)
FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION
  public.add_product_stock(uuid, numeric),
  public.add_ingredient_stock(uuid, numeric)
TO authenticated, service_role;
