-- Takes a delivery into stock, whole or not at all, and gives the number of its lines. An electronic
-- invoice comes with `p_order`: the history knows it by supplier, number and catalog, so that a second
-- device, or the same file tomorrow, is refused (23505) before anything was added.
CREATE OR REPLACE FUNCTION public.receive_supplier_order(
  p_organization_id uuid,
  p_write_id uuid,
  p_catalog text,
  -- [{item_id, quantity}]; several lines may bring the same item.
  p_lines jsonb,
  p_order jsonb DEFAULT NULL,
  p_pending_id uuid DEFAULT NULL
)
RETURNS integer
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  result jsonb := begin_register_write(p_organization_id, 'receive order', p_write_id);
  -- The quantities by item.
  received jsonb;
  known_items integer;
BEGIN
  IF result IS NOT NULL THEN
    RETURN result;
  END IF;

  IF p_order IS NOT NULL THEN
    IF EXISTS (
      SELECT FROM accepted_orders_history h
      WHERE h.organization_id = p_organization_id AND h.order_id = p_order ->> 'id'
        AND h.provider_name = p_order ->> 'provider_name' AND h.catalog IS NULL
    ) THEN
      RAISE EXCEPTION 'This order was already accepted' USING ERRCODE = '23505';
    END IF;
    INSERT INTO accepted_orders_history (
      order_id, provider_name, catalog, items, total_items, order_imported_by, organization_id
    )
    VALUES (
      p_order ->> 'id', p_order ->> 'provider_name', p_catalog, p_order -> 'items',
      jsonb_array_length(p_order -> 'items'), auth.uid(), p_organization_id
    );
  END IF;

  IF EXISTS (
    SELECT FROM jsonb_to_recordset(p_lines) AS l (quantity numeric)
    WHERE l.quantity IS NULL OR l.quantity < 0
  ) THEN
    RAISE EXCEPTION 'A delivered quantity must not be negative';
  END IF;

  SELECT jsonb_object_agg(l.item_id, l.quantity) INTO received
  FROM (
    SELECT line.item_id, sum(line.quantity) AS quantity
    FROM jsonb_to_recordset(p_lines) AS line (item_id uuid, quantity numeric)
    GROUP BY line.item_id
  ) l;
  IF p_catalog = 'products' THEN
    UPDATE products p
    SET stock = coalesce(p.stock, 0) + r.value::numeric, updated_at = now()
    FROM jsonb_each_text(received) r
    WHERE p.id = r.key::uuid AND p.organization_id = p_organization_id;
  ELSIF p_catalog = 'ingredients' THEN
    UPDATE ingredients i
    SET stock = coalesce(i.stock, 0) + r.value::numeric, updated_at = now()
    FROM jsonb_each_text(received) r
    WHERE i.id = r.key::uuid AND i.organization_id = p_organization_id;
  ELSE
    RAISE EXCEPTION 'Unknown catalog: %', p_catalog;
  END IF;
  GET DIAGNOSTICS known_items = ROW_COUNT;
  IF known_items < (SELECT count(*) FROM jsonb_object_keys(received)) THEN
    RAISE EXCEPTION 'Something of this order is no longer in the catalog';
  END IF;

  -- What was left out may belong to the other catalog: the invoice stays until that one has been asked.
  UPDATE provider_orders o SET received_in = p_catalog
  WHERE o.id = p_pending_id AND o.organization_id = p_organization_id
    AND (p_order ->> 'lines_left_out')::integer > 0 AND o.received_in IS NULL;
  IF NOT FOUND THEN
    DELETE FROM provider_orders o
    WHERE o.id = p_pending_id AND o.organization_id = p_organization_id;
  END IF;

  RETURN finish_register_write(
    p_organization_id, 'receive order', p_write_id, to_jsonb(jsonb_array_length(p_lines))
  );
END
$$;

REVOKE ALL ON FUNCTION
  public.receive_supplier_order(uuid, uuid, text, jsonb, jsonb, uuid)
FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION
  public.receive_supplier_order(uuid, uuid, text, jsonb, jsonb, uuid)
TO authenticated, service_role;
