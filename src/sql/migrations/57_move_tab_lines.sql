-- Moves one line, or part of it, to another tab. A part becomes a line of its own, made from the line as
-- it is now. Both tabs are locked.
CREATE OR REPLACE FUNCTION public.move_tab_line(
  p_source_tab_id uuid, p_target_tab_id uuid, p_move jsonb
)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  line_id uuid := p_move ->> 'line_id';
  new_line_id uuid := p_move ->> 'new_line_id';
  units integer := p_move ->> 'quantity';
  moved_kg numeric := p_move ->> 'weight_kg';
  remaining_kg numeric := p_move ->> 'remaining_weight_kg';
  is_whole boolean := p_move ->> 'is_whole';
  line tab_items;
  part tab_items;
BEGIN
  SELECT * INTO line FROM tab_items i
  WHERE i.id = line_id AND i.tab_id = p_source_tab_id
  FOR UPDATE;
  IF NOT FOUND THEN
    -- Another register has moved it there already.
    IF is_whole
      AND EXISTS (SELECT FROM tab_items i WHERE i.id = line_id AND i.tab_id = p_target_tab_id)
    THEN
      RETURN;
    END IF;
    -- Its units have joined an equal line, which another register had ordered first: only they go.
    SELECT i.* INTO line
    FROM register_writes w JOIN tab_items i ON i.id = (w.result #>> '{}')::uuid
    WHERE w.organization_id = (SELECT t.organization_id FROM tabs t WHERE t.id = p_source_tab_id)
      AND w.kind = 'join line'
      AND w.id = line_id
      AND i.tab_id = p_source_tab_id
    FOR UPDATE OF i;
    IF NOT FOUND THEN
      RAISE EXCEPTION 'Item with id % not found on source tab', line_id;
    END IF;
    is_whole := false;
    new_line_id := coalesce(new_line_id, line_id);
    line_id := line.id;
  END IF;
  IF remaining_kg IS NULL AND (is_whole OR units = line.quantity) THEN
    UPDATE tab_items SET tab_id = p_target_tab_id WHERE id = line_id;
    RETURN;
  END IF;
  IF units > line.quantity THEN
    RAISE EXCEPTION 'Quantity to move exceeds available quantity for item %', line_id;
  END IF;
  IF line.weight_kg <> moved_kg + remaining_kg THEN
    RAISE EXCEPTION 'The weight of item % has changed', line_id;
  END IF;

  part := line;
  part.id := new_line_id;
  part.tab_id := p_target_tab_id;
  part.kitchen_line_id := coalesce(line.kitchen_line_id, line.id);
  part.quantity := units;
  part.created_at := clock_timestamp();
  IF remaining_kg IS NOT NULL THEN
    part.weight_kg := moved_kg;
    part.unit_price := p_move ->> 'unit_price';
    line.weight_kg := remaining_kg;
    line.unit_price := p_move ->> 'remaining_unit_price';
  ELSE
    line.quantity := line.quantity - units;
  END IF;
  INSERT INTO tab_items SELECT part.*;
  UPDATE kitchen_ticket_items SET kitchen_line_id = part.kitchen_line_id
  WHERE tab_item_id = line_id AND kitchen_line_id IS NULL;
  -- Nothing was removed: it goes to another bill.
  PERFORM set_config('app.skip_tab_item_history', 'true', true);
  UPDATE tab_items
  SET quantity = line.quantity, weight_kg = line.weight_kg, unit_price = line.unit_price
  WHERE id = line_id;
  PERFORM set_config('app.skip_tab_item_history', '', true);

  INSERT INTO tab_item_modifiers (tab_item_id, modifier_id, name, price, organization_id)
  SELECT new_line_id, m.modifier_id, m.name, m.price, m.organization_id
  FROM tab_item_modifiers m WHERE m.tab_item_id = line_id;

  INSERT INTO tab_item_promotion_components (
    tab_item_id, component_product_id, quantity, product_name
  )
  SELECT new_line_id, c.component_product_id, c.quantity, c.product_name
  FROM tab_item_promotion_components c WHERE c.tab_item_id = line_id;

  INSERT INTO tab_item_configuration_components (
    tab_item_id, ingredient_id, quantity, ingredient_name
  )
  SELECT new_line_id, c.ingredient_id, c.quantity, c.ingredient_name
  FROM tab_item_configuration_components c WHERE c.tab_item_id = line_id;

  PERFORM share_missing_stock(line_id, new_line_id);
END
$$;
REVOKE ALL ON FUNCTION public.move_tab_line(uuid, uuid, jsonb)
  FROM PUBLIC, anon, authenticated, service_role;

-- The tab that a line is moved from, locked. Without a connection the register may have split it off, and
-- even been paid for it, while another one merged or closed its tab: it is then taken from where it is
-- now, unless it was paid there.
CREATE OR REPLACE FUNCTION public.find_source_tab(
  p_organization_id uuid, p_source_tab_id uuid, p_line_id uuid
)
RETURNS uuid
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  source_id uuid;
BEGIN
  IF EXISTS (SELECT FROM tabs t WHERE t.id = p_source_tab_id AND NOT t.is_open) THEN
    SELECT t.id INTO source_id
    FROM tab_items i JOIN tabs t ON t.id = i.tab_id
    WHERE i.id = coalesce(
        (SELECT l.id FROM tab_items l WHERE l.id = p_line_id),
        (
          SELECT (w.result #>> '{}')::uuid FROM register_writes w
          WHERE w.organization_id = p_organization_id AND w.kind = 'join line' AND w.id = p_line_id
        )
      )
      AND t.organization_id = p_organization_id
      AND NOT EXISTS (SELECT FROM sales s WHERE s.tab_id = t.id)
    FOR NO KEY UPDATE OF t;
  END IF;
  IF source_id IS NULL THEN
    PERFORM require_open_tab(p_organization_id, p_source_tab_id);
  END IF;
  RETURN coalesce(source_id, p_source_tab_id);
END
$$;
REVOKE ALL ON FUNCTION public.find_source_tab(uuid, uuid, uuid)
  FROM PUBLIC, anon, authenticated, service_role;

CREATE OR REPLACE FUNCTION public.move_tab_lines(
  p_organization_id uuid, p_write_id uuid, p_source_tab_id uuid, p_target_tab_id uuid, p_moves jsonb
)
RETURNS void
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
BEGIN
  IF begin_register_write(p_organization_id, 'move lines', p_write_id) IS NOT NULL THEN
    RETURN;
  END IF;
  PERFORM lock_tabs(ARRAY[p_source_tab_id, p_target_tab_id]);
  PERFORM require_open_tab(p_organization_id, p_target_tab_id);
  PERFORM move_tab_line(
    find_source_tab(p_organization_id, p_source_tab_id, (m.value ->> 'line_id')::uuid),
    p_target_tab_id, m.value
  )
  FROM jsonb_array_elements(p_moves) WITH ORDINALITY m
  ORDER BY m.ordinality;
  PERFORM finish_register_write(p_organization_id, 'move lines', p_write_id, '{}');
END
$$;

-- Moves every line, also one that another register has only just added, and closes the source. Without
-- a target it closes an empty tab.
CREATE OR REPLACE FUNCTION public.merge_tabs(
  p_organization_id uuid, p_write_id uuid, p_source_tab_id uuid, p_target_tab_id uuid DEFAULT NULL
)
RETURNS void
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
BEGIN
  IF begin_register_write(p_organization_id, 'merge tabs', p_write_id) IS NOT NULL THEN
    RETURN;
  END IF;
  PERFORM lock_tabs(ARRAY[p_source_tab_id, p_target_tab_id]);
  PERFORM require_open_tab(p_organization_id, p_source_tab_id);
  IF p_target_tab_id IS NOT NULL THEN
    PERFORM require_open_tab(p_organization_id, p_target_tab_id);
    UPDATE tab_items SET tab_id = p_target_tab_id WHERE tab_id = p_source_tab_id;
    UPDATE dispatch_reprints SET tab_id = p_target_tab_id WHERE tab_id = p_source_tab_id;
  ELSIF EXISTS (SELECT FROM tab_items i WHERE i.tab_id = p_source_tab_id) THEN
    RAISE EXCEPTION 'Target tab is required to move items';
  END IF;
  PERFORM end_tab(p_source_tab_id);
  PERFORM finish_register_write(p_organization_id, 'merge tabs', p_write_id, '{}');
END
$$;

REVOKE ALL ON FUNCTION
  public.move_tab_lines(uuid, uuid, uuid, uuid, jsonb),
  public.merge_tabs(uuid, uuid, uuid, uuid)
FROM PUBLIC, anon, service_role;
GRANT EXECUTE ON FUNCTION
  public.move_tab_lines(uuid, uuid, uuid, uuid, jsonb),
  public.merge_tabs(uuid, uuid, uuid, uuid)
TO authenticated;
