-- Accepts an order from outside: its lines take their stock and go to the kitchen, as those of any order.
-- `p_lines` is what the register prints. When a line has changed since it was read, it reads them again.
CREATE OR REPLACE FUNCTION public.accept_external_order(
  p_organization_id uuid, p_write_id uuid, p_tab_id uuid, p_lines jsonb, p_metadata jsonb
)
RETURNS void
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
BEGIN
  IF begin_register_write(p_organization_id, 'accept order', p_write_id) IS NOT NULL THEN
    RETURN;
  END IF;
  PERFORM lock_tabs(ARRAY[p_tab_id]);
  UPDATE tabs SET
    external_order_status = 'accepted',
    external_metadata = coalesce(external_metadata, '{}') || p_metadata,
    updated_at = now()
  WHERE id = p_tab_id
    AND organization_id = p_organization_id
    AND source_type = 'external'
    AND external_order_status = 'pending';
  IF NOT FOUND THEN
    RAISE EXCEPTION 'invalid_status_transition' USING ERRCODE = 'PT409';
  END IF;
  IF EXISTS (
    SELECT FROM (SELECT * FROM tab_items WHERE tab_id = p_tab_id) i
    FULL JOIN jsonb_to_recordset(p_lines) AS l (id uuid, quantity integer) USING (id)
    WHERE i.quantity IS DISTINCT FROM l.quantity
  ) THEN
    RAISE EXCEPTION 'The order has just changed' USING ERRCODE = '40001';
  END IF;

  PERFORM move_line_stock(
    p_organization_id, array_agg(i.id), array_agg(-coalesce(i.weight_kg, i.quantity))
  )
  FROM tab_items i WHERE i.tab_id = p_tab_id;
  PERFORM send_to_kitchen(p_organization_id, p_tab_id, jsonb_agg(jsonb_build_object(
    'tab_item_id', i.id,
    'product_id', i.product_id,
    'product_name', i.product_name,
    'quantity', i.quantity,
    'notes', l.kitchen_notes,
    'components', list_line_components(i.id)
  ) ORDER BY i.created_at, i.id))
  FROM tab_items i
  JOIN jsonb_to_recordset(p_lines) AS l (id uuid, kitchen_notes text) USING (id)
  JOIN product_categories c ON c.id = i.category_id AND c.print_in_kitchen;
  PERFORM finish_register_write(p_organization_id, 'accept order', p_write_id, '{}');
END
$$;

-- Closes an order from outside without a sale; done twice, it stays as it is. A new one is rejected, and
-- has taken nothing yet. A later one is dismissed: the kitchen hears of it, and its stock is used up.
CREATE OR REPLACE FUNCTION public.cancel_external_order(
  p_organization_id uuid, p_tab_id uuid, p_is_new boolean
)
RETURNS void
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  status text;
BEGIN
  PERFORM require_membership(p_organization_id);
  PERFORM lock_tabs(ARRAY[p_tab_id]);
  SELECT t.external_order_status INTO status FROM tabs t
  WHERE t.id = p_tab_id AND t.organization_id = p_organization_id AND t.source_type = 'external';
  IF status = 'cancelled' THEN
    RETURN;
  END IF;
  IF status IS NULL OR status = 'completed' OR p_is_new <> (status = 'pending') THEN
    RAISE EXCEPTION 'invalid_status_transition' USING ERRCODE = 'PT409';
  END IF;

  PERFORM cancel_in_kitchen(i.id, i.quantity) FROM tab_items i WHERE i.tab_id = p_tab_id;
  PERFORM end_tab(p_tab_id);
  UPDATE tabs SET external_order_status = 'cancelled' WHERE id = p_tab_id;
END
$$;

REVOKE ALL ON FUNCTION
  public.accept_external_order(uuid, uuid, uuid, jsonb, jsonb),
  public.cancel_external_order(uuid, uuid, boolean)
FROM PUBLIC, anon, service_role;
GRANT EXECUTE ON FUNCTION
  public.accept_external_order(uuid, uuid, uuid, jsonb, jsonb),
  public.cancel_external_order(uuid, uuid, boolean)
TO authenticated;
