-- A merge compares modifiers by this text; the register builds the same one from what was chosen.
CREATE OR REPLACE FUNCTION public.line_modifier_signature(p_tab_item_id uuid)
RETURNS text
LANGUAGE sql STABLE SET search_path = public, pg_temp
AS $$
  SELECT coalesce(
    string_agg(coalesce(m.modifier_id::text, 'deleted'), ','
      ORDER BY coalesce(m.modifier_id::text, 'deleted') COLLATE "C"),
    '')
  FROM tab_item_modifiers m
  WHERE m.tab_item_id = p_tab_item_id;
$$;
REVOKE ALL ON FUNCTION public.line_modifier_signature(uuid)
  FROM PUBLIC, anon, authenticated, service_role;

-- Writes the lines of an order on a tab that is locked, in their order. One that can't be written takes
-- all with it.
CREATE OR REPLACE FUNCTION public.write_tab_lines(
  p_organization_id uuid, p_tab_id uuid, p_lines jsonb, p_before bigint DEFAULT 0
)
RETURNS jsonb
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  result jsonb := '[]';
  line record;
  item tab_items;
  equal_line uuid;
BEGIN
  FOR line IN
    SELECT * FROM jsonb_to_recordset(p_lines) AS l (
      id uuid, product_id uuid, product_name text, product_category text, category_id uuid,
      quantity integer, unit_price numeric, notes text, customer_position integer, weight_kg numeric,
      joins_equal_line boolean, modifier_signature text, modifiers jsonb,
      promotion_components jsonb, configuration_components jsonb
    )
  LOOP
    equal_line := NULL;
    IF line.joins_equal_line THEN
      SELECT i.id INTO equal_line
      FROM tab_items i
      WHERE i.tab_id = p_tab_id
        AND i.product_id = line.product_id
        AND i.weight_kg IS NULL
        AND btrim(coalesce(i.notes, ''), E' \t\r\n') = coalesce(line.notes, '')
        AND greatest(coalesce(i.customer_position, 0), 0) = coalesce(line.customer_position, 0)
        AND line_modifier_signature(i.id) = line.modifier_signature
        AND NOT EXISTS (SELECT FROM tab_item_promotion_components c WHERE c.tab_item_id = i.id)
        AND NOT EXISTS (SELECT FROM tab_item_configuration_components c WHERE c.tab_item_id = i.id)
      ORDER BY i.created_at DESC, i.id DESC
      LIMIT 1
      FOR NO KEY UPDATE OF i;
    END IF;

    IF equal_line IS NOT NULL THEN
      UPDATE tab_items SET quantity = quantity + line.quantity
      WHERE id = equal_line
      RETURNING * INTO item;
      -- Without a connection the register may have moved this line on, by the id it gave it.
      INSERT INTO register_writes (organization_id, kind, id, result)
      VALUES (p_organization_id, 'join line', line.id, to_jsonb(equal_line))
      ON CONFLICT DO NOTHING;
    ELSE
      INSERT INTO tab_items (
        id, tab_id, organization_id, product_id, product_name, product_category, category_id, quantity,
        unit_price, discount, notes, customer_position, weight_kg, created_at
      ) VALUES (
        line.id, p_tab_id, p_organization_id, line.product_id, line.product_name, line.product_category,
        (SELECT c.id FROM product_categories c WHERE c.id = line.category_id), line.quantity,
        line.unit_price, 0, line.notes, line.customer_position, line.weight_kg,
        -- Registers read times to the millisecond, and show the lines as they were ordered.
        now() + (p_before + jsonb_array_length(result)) * interval '1 millisecond'
      )
      RETURNING * INTO item;

      INSERT INTO tab_item_modifiers (tab_item_id, modifier_id, name, price, organization_id)
      SELECT item.id, p.id, m.name, m.price, p_organization_id
      FROM jsonb_to_recordset(line.modifiers) AS m (modifier_id uuid, name text, price numeric)
      LEFT JOIN product_modifiers p ON p.id = m.modifier_id;

      INSERT INTO tab_item_promotion_components (
        tab_item_id, component_product_id, quantity, product_name
      )
      SELECT item.id, c.product_id, c.quantity, c.product_name
      FROM jsonb_to_recordset(line.promotion_components)
        AS c (product_id uuid, quantity integer, product_name text);

      INSERT INTO tab_item_configuration_components (
        tab_item_id, ingredient_id, quantity, ingredient_name
      )
      SELECT item.id, c.ingredient_id, c.quantity, c.ingredient_name
      FROM jsonb_to_recordset(line.configuration_components)
        AS c (ingredient_id uuid, quantity numeric, ingredient_name text);
    END IF;

    result := result || jsonb_build_object(
      'item', to_jsonb(item),
      'is_new', equal_line IS NULL,
      'is_held', EXISTS (
        SELECT FROM tabs t WHERE t.id = p_tab_id AND t.external_order_status = 'pending'
      ),
      'previous_quantity', item.quantity - line.quantity
    );
  END LOOP;
  RETURN result;
END
$$;
REVOKE ALL ON FUNCTION public.write_tab_lines(uuid, uuid, jsonb, bigint)
  FROM PUBLIC, anon, authenticated, service_role;

-- Commits one order: its lines with their components and modifiers, their stock, the kitchen ticket,
-- and the printed order that can be printed again. Prices, texts and choices arrive decided. A line that
-- can't be recorded, perhaps as its product was deleted, is named in the result and keeps no other from
-- the bill.
CREATE OR REPLACE FUNCTION public.add_tab_lines(
  p_organization_id uuid, p_write_id uuid, p_tab_id uuid, p_lines jsonb, p_print_data jsonb DEFAULT NULL
)
RETURNS jsonb
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  result jsonb := begin_register_write(p_organization_id, 'add lines', p_write_id);
  line record;
  line_ids uuid[];
  taken numeric[];
  kitchen_items jsonb;
BEGIN
  IF result IS NOT NULL THEN
    RETURN result;
  END IF;
  PERFORM require_open_tab(p_organization_id, p_tab_id);

  BEGIN
    result := write_tab_lines(p_organization_id, p_tab_id, p_lines);
  EXCEPTION WHEN integrity_constraint_violation OR data_exception THEN
    result := '[]';
    FOR line IN SELECT * FROM jsonb_array_elements(p_lines) WITH ORDINALITY LOOP
      BEGIN
        result := result || write_tab_lines(
          p_organization_id, p_tab_id, jsonb_build_array(line.value), line.ordinality
        );
      EXCEPTION WHEN integrity_constraint_violation OR data_exception THEN
        result := result || jsonb_build_object(
          'refused', line.value -> 'id', 'code', SQLSTATE, 'message', SQLERRM
        );
      END;
    END LOOP;
  END;

  SELECT
    array_agg(r.id ORDER BY l.ordinality),
    array_agg(-coalesce(l.weight_kg, l.quantity) ORDER BY l.ordinality),
    jsonb_agg(jsonb_build_object(
      'tab_item_id', r.id,
      'product_id', l.product_id,
      'product_name', l.product_name,
      'quantity', l.quantity,
      'notes', l.kitchen_notes,
      'components', coalesce(l.promotion_components, '[]')
    ) ORDER BY l.ordinality) FILTER (WHERE l.goes_to_kitchen)
  INTO line_ids, taken, kitchen_items
  FROM ROWS FROM (
    jsonb_to_recordset(p_lines) AS (
      product_id uuid, product_name text, quantity integer, weight_kg numeric,
      promotion_components jsonb, goes_to_kitchen boolean, kitchen_notes text
    )
  ) WITH ORDINALITY AS l
  JOIN (
    SELECT (e.value -> 'item' ->> 'id')::uuid AS id, e.ordinality
    FROM jsonb_array_elements(result) WITH ORDINALITY e
  ) r USING (ordinality)
  WHERE r.id IS NOT NULL;

  PERFORM move_line_stock(p_organization_id, line_ids, taken);
  PERFORM send_to_kitchen(p_organization_id, p_tab_id, kitchen_items);
  IF p_print_data IS NOT NULL THEN
    INSERT INTO dispatch_reprints (organization_id, tab_id, print_data)
    VALUES (p_organization_id, p_tab_id, p_print_data);
  END IF;
  RETURN finish_register_write(p_organization_id, 'add lines', p_write_id, result);
END
$$;

-- Gives a line another quantity or weight; 0 removes it. What it takes or gives back, in stock and in
-- the kitchen, follows from the line as it is now, whoever changed it meanwhile. With the quantity that
-- the person saw, only the difference counts: units that another register has added stay. Returns the
-- line, or null when it is gone.
DROP FUNCTION IF EXISTS
  public.change_tab_line(uuid, uuid, uuid, integer, numeric, numeric, boolean, text);
CREATE OR REPLACE FUNCTION public.change_tab_line(
  p_organization_id uuid, p_write_id uuid, p_line_id uuid, p_quantity integer,
  p_weight_kg numeric DEFAULT NULL, p_unit_price numeric DEFAULT NULL,
  p_tells_kitchen boolean DEFAULT false, p_kitchen_notes text DEFAULT NULL,
  p_seen_quantity integer DEFAULT NULL
)
RETURNS jsonb
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  first_result jsonb := begin_register_write(p_organization_id, 'change line', p_write_id);
  locked_tab_id uuid;
  old_line tab_items;
  new_line tab_items;
  new_quantity integer;
  tells_kitchen boolean;
  freed numeric;
BEGIN
  IF first_result IS NOT NULL THEN
    RETURN first_result -> 'item';
  END IF;
  -- Its units may have joined an equal line, which another register had ordered first.
  p_line_id := coalesce(
    (SELECT i.id FROM tab_items i WHERE i.id = p_line_id),
    (
      SELECT (w.result #>> '{}')::uuid FROM register_writes w
      WHERE w.organization_id = p_organization_id AND w.kind = 'join line' AND w.id = p_line_id
    )
  );
  SELECT i.tab_id INTO locked_tab_id FROM tab_items i WHERE i.id = p_line_id;
  IF FOUND THEN
    PERFORM require_open_tab(p_organization_id, locked_tab_id);
  END IF;
  SELECT * INTO old_line FROM tab_items WHERE id = p_line_id FOR UPDATE;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Tab item not found' USING ERRCODE = 'PT404';
  END IF;
  IF old_line.tab_id <> locked_tab_id THEN
    RAISE EXCEPTION 'The line has just moved to another tab' USING ERRCODE = '40001';
  END IF;
  tells_kitchen := p_tells_kitchen AND EXISTS (
    SELECT FROM product_categories c WHERE c.id = old_line.category_id AND c.print_in_kitchen
  );

  new_quantity := p_quantity + coalesce(old_line.quantity - p_seen_quantity, 0);
  IF new_quantity < 0 AND p_seen_quantity IS NOT NULL THEN
    RAISE EXCEPTION 'Another register has just taken units off this line' USING ERRCODE = 'PT409';
  END IF;

  IF new_quantity <= 0 THEN
    PERFORM move_line_stock(
      p_organization_id, ARRAY[p_line_id], ARRAY[coalesce(old_line.weight_kg, old_line.quantity)]
    );
    -- First the kitchen: its items lose the line when it goes.
    IF tells_kitchen THEN
      PERFORM cancel_in_kitchen(p_line_id, old_line.quantity);
    END IF;
    DELETE FROM tab_items WHERE id = p_line_id;
  ELSE
    UPDATE tab_items SET
      quantity = new_quantity,
      weight_kg = coalesce(p_weight_kg, weight_kg),
      unit_price = coalesce(p_unit_price, unit_price)
    WHERE id = p_line_id
    RETURNING * INTO new_line;
    freed := coalesce(old_line.weight_kg, old_line.quantity)
      - coalesce(new_line.weight_kg, new_line.quantity);
    PERFORM move_line_stock(p_organization_id, ARRAY[p_line_id], ARRAY[freed]);

    IF tells_kitchen AND new_line.quantity > old_line.quantity THEN
      PERFORM send_to_kitchen(p_organization_id, old_line.tab_id, jsonb_build_array(jsonb_build_object(
        'tab_item_id', p_line_id,
        'product_id', old_line.product_id,
        'product_name', old_line.product_name,
        'quantity', new_line.quantity - old_line.quantity,
        'notes', p_kitchen_notes,
        'components', list_line_components(p_line_id)
      )));
    ELSIF tells_kitchen THEN
      PERFORM cancel_in_kitchen(p_line_id, old_line.quantity - new_line.quantity);
    END IF;
  END IF;

  RETURN finish_register_write(
    p_organization_id, 'change line', p_write_id,
    jsonb_build_object('item', CASE WHEN new_quantity > 0 THEN to_jsonb(new_line) END)
  ) -> 'item';
END
$$;

REVOKE ALL ON FUNCTION
  public.add_tab_lines(uuid, uuid, uuid, jsonb, jsonb),
  public.change_tab_line(uuid, uuid, uuid, integer, numeric, numeric, boolean, text, integer)
FROM PUBLIC, anon, service_role;
GRANT EXECUTE ON FUNCTION
  public.add_tab_lines(uuid, uuid, uuid, jsonb, jsonb),
  public.change_tab_line(uuid, uuid, uuid, integer, numeric, numeric, boolean, text, integer)
TO authenticated;
