-- What tab lines draw on: a bundle its products, a configured line its chosen ingredients, any other
-- line its product and the ingredients of its modifiers. A composite product draws on its recipe. The
-- lines of an order from outside draw on nothing until it is accepted.
DROP FUNCTION IF EXISTS public.list_line_stock(uuid[], numeric[]);
CREATE OR REPLACE FUNCTION public.list_line_stock(p_lines uuid[], p_amounts numeric[])
RETURNS TABLE (line_id uuid, product_id uuid, ingredient_id uuid, amount numeric)
LANGUAGE sql STABLE SET search_path = public, pg_temp
AS $$
  WITH lines AS (
    SELECT i.id, i.product_id, l.amount,
      EXISTS (SELECT FROM tab_item_promotion_components c WHERE c.tab_item_id = i.id) AS is_bundle,
      EXISTS (SELECT FROM tab_item_configuration_components c WHERE c.tab_item_id = i.id)
        AS is_configured
    FROM unnest(p_lines, p_amounts) AS l (id, amount)
    JOIN tab_items i ON i.id = l.id
    JOIN tabs t ON t.id = i.tab_id AND t.external_order_status IS DISTINCT FROM 'pending'
  ),
  articles AS (
    SELECT lines.id AS line_id, c.component_product_id AS id, lines.amount * c.quantity AS amount
    FROM lines JOIN tab_item_promotion_components c ON c.tab_item_id = lines.id
    UNION ALL
    SELECT lines.id, lines.product_id, lines.amount
    FROM lines WHERE NOT is_bundle AND NOT is_configured
  )
  SELECT a.line_id, p.id, NULL::uuid, a.amount
  FROM articles a JOIN products p ON p.id = a.id
  WHERE NOT p.is_composite
  UNION ALL
  SELECT a.line_id, NULL, r.ingredient_id, a.amount * r.quantity
  FROM articles a
  JOIN products p ON p.id = a.id AND p.is_composite
  JOIN product_ingredients r ON r.product_id = p.id
  UNION ALL
  SELECT lines.id, NULL, c.ingredient_id, lines.amount * c.quantity
  FROM lines JOIN tab_item_configuration_components c ON c.tab_item_id = lines.id
  WHERE NOT is_bundle
  UNION ALL
  SELECT lines.id, NULL, r.ingredient_id, lines.amount * r.quantity
  FROM lines
  JOIN tab_item_modifiers m ON m.tab_item_id = lines.id
  JOIN product_modifier_ingredients r ON r.modifier_id = m.modifier_id
  WHERE NOT is_bundle AND NOT is_configured;
$$;

-- What open lines ordered beyond the stock: it was never taken, so it does not come back either.
CREATE TABLE IF NOT EXISTS missing_line_stock (
  tab_item_id uuid NOT NULL REFERENCES tab_items (id) ON DELETE CASCADE,
  -- A product or an ingredient.
  article_id uuid NOT NULL,
  amount numeric NOT NULL,
  PRIMARY KEY (tab_item_id, article_id)
);
ALTER TABLE missing_line_stock ENABLE ROW LEVEL SECURITY;

-- Moves the stock behind tab lines: a negative amount takes, as far as there is any, and a positive one
-- gives back what was taken. Call it while the lines exist. Articles change in the order of their ids,
-- so that two registers never wait for each other in a circle.
CREATE OR REPLACE FUNCTION public.move_line_stock(
  p_organization_id uuid, p_lines uuid[], p_amounts numeric[]
)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  move record;
  in_stock numeric;
  missing numeric;
  change numeric;
BEGIN
  FOR move IN
    SELECT s.line_id, s.product_id, s.ingredient_id, sum(s.amount) AS amount
    FROM list_line_stock(p_lines, p_amounts) s
    GROUP BY s.line_id, s.product_id, s.ingredient_id
    HAVING sum(s.amount) <> 0
    ORDER BY s.product_id, s.ingredient_id, s.line_id
  LOOP
    IF move.product_id IS NOT NULL THEN
      SELECT coalesce(p.stock, 0) INTO in_stock FROM products p
      WHERE p.id = move.product_id
        AND p.organization_id = p_organization_id
        AND p.avoid_tracking IS NOT TRUE
      FOR NO KEY UPDATE;
    ELSE
      SELECT coalesce(i.stock, 0) INTO in_stock FROM ingredients i
      WHERE i.id = move.ingredient_id
        AND i.organization_id = p_organization_id
        AND i.avoid_tracking IS NOT TRUE
      FOR NO KEY UPDATE;
    END IF;
    CONTINUE WHEN NOT FOUND;

    SELECT coalesce(sum(m.amount), 0) INTO missing FROM missing_line_stock m
    WHERE m.tab_item_id = move.line_id
      AND m.article_id = coalesce(move.product_id, move.ingredient_id);
    change := CASE
      WHEN move.amount < 0 THEN greatest(move.amount, -in_stock)
      ELSE greatest(move.amount - missing, 0)
    END;
    IF change <> move.amount THEN
      INSERT INTO missing_line_stock (tab_item_id, article_id, amount)
      VALUES (
        move.line_id, coalesce(move.product_id, move.ingredient_id), missing - move.amount + change
      )
      ON CONFLICT (tab_item_id, article_id) DO UPDATE SET amount = EXCLUDED.amount;
    END IF;
    CONTINUE WHEN change = 0;

    IF move.product_id IS NOT NULL THEN
      UPDATE products SET stock = in_stock + change, updated_at = now()
      WHERE id = move.product_id;
    ELSE
      UPDATE ingredients SET stock = in_stock + change, updated_at = now()
      WHERE id = move.ingredient_id;
    END IF;
  END LOOP;
END
$$;

-- A line was cut in two: what its rest no longer draws on is missing behind the part.
CREATE OR REPLACE FUNCTION public.share_missing_stock(p_line_id uuid, p_part_id uuid)
RETURNS void
LANGUAGE sql SET search_path = public, pg_temp
AS $$
  INSERT INTO missing_line_stock (tab_item_id, article_id, amount)
  SELECT p_part_id, m.article_id, m.amount - rest.amount
  FROM missing_line_stock m
  JOIN (
    SELECT coalesce(s.product_id, s.ingredient_id) AS article_id, sum(s.amount) AS amount
    FROM tab_items i
    CROSS JOIN list_line_stock(ARRAY[i.id], ARRAY[coalesce(i.weight_kg, i.quantity)]) s
    WHERE i.id = p_line_id
    GROUP BY 1
  ) rest USING (article_id)
  WHERE m.tab_item_id = p_line_id AND m.amount > rest.amount;

  UPDATE missing_line_stock m SET amount = m.amount - part.amount
  FROM missing_line_stock part
  WHERE m.tab_item_id = p_line_id
    AND part.tab_item_id = p_part_id
    AND part.article_id = m.article_id;
$$;

REVOKE ALL ON FUNCTION
  public.list_line_stock(uuid[], numeric[]),
  public.move_line_stock(uuid, uuid[], numeric[]),
  public.share_missing_stock(uuid, uuid)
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
