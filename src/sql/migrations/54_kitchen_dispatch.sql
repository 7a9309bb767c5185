-- Units that are split off a line leave the kitchen's ticket as it was. Both the dishes sent so far and
-- the new line then name the line that was ordered, which may be gone before them.
ALTER TABLE tab_items ADD COLUMN IF NOT EXISTS kitchen_line_id uuid;
ALTER TABLE kitchen_ticket_items ADD COLUMN IF NOT EXISTS kitchen_line_id uuid;
CREATE INDEX IF NOT EXISTS idx_tab_items_kitchen_line
  ON tab_items (kitchen_line_id) WHERE kitchen_line_id IS NOT NULL;
CREATE INDEX IF NOT EXISTS idx_kitchen_ticket_items_kitchen_line
  ON kitchen_ticket_items (kitchen_line_id) WHERE kitchen_line_id IS NOT NULL;

-- Writes one kitchen ticket. Each item names its tab line and its units; a bundle also lists its
-- components, with their quantity in one bundle. An order from outside comes as a whole, once it is
-- accepted.
CREATE OR REPLACE FUNCTION public.send_to_kitchen(
  p_organization_id uuid, p_tab_id uuid, p_items jsonb
)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  ticket_id uuid := gen_random_uuid();
  item record;
  item_id uuid;
BEGIN
  IF coalesce(jsonb_array_length(p_items), 0) = 0
    OR EXISTS (SELECT FROM tabs t WHERE t.id = p_tab_id AND t.external_order_status = 'pending')
  THEN
    RETURN;
  END IF;
  INSERT INTO kitchen_tickets (id, organization_id, tab_id)
  VALUES (ticket_id, p_organization_id, p_tab_id);

  FOR item IN
    SELECT * FROM jsonb_to_recordset(p_items) AS i (
      tab_item_id uuid, product_id uuid, product_name text, quantity integer, notes text,
      components jsonb
    )
  LOOP
    item_id := gen_random_uuid();
    INSERT INTO kitchen_ticket_items (
      id, kitchen_ticket_id, organization_id, tab_item_id, product_id, product_name, quantity, notes,
      created_at
    ) VALUES (
      item_id, ticket_id, p_organization_id, item.tab_item_id, item.product_id, item.product_name,
      item.quantity, item.notes, clock_timestamp()
    );
    INSERT INTO kitchen_ticket_items (
      kitchen_ticket_id, organization_id, tab_item_id, product_id, product_name, quantity,
      parent_kitchen_ticket_item_id
    )
    SELECT
      ticket_id, p_organization_id, item.tab_item_id, c.product_id, c.product_name,
      c.quantity * item.quantity, item_id
    FROM jsonb_to_recordset(item.components)
      AS c (product_id uuid, product_name text, quantity integer);
  END LOOP;
END
$$;

-- What the bundle of a line consists of, as the kitchen is told.
CREATE OR REPLACE FUNCTION public.list_line_components(p_tab_item_id uuid)
RETURNS jsonb
LANGUAGE sql STABLE SET search_path = public, pg_temp
AS $$
  SELECT coalesce(jsonb_agg(jsonb_build_object(
    'product_id', c.component_product_id,
    'product_name', c.product_name,
    'quantity', c.quantity
  )), '[]')
  FROM tab_item_promotion_components c WHERE c.tab_item_id = p_tab_item_id;
$$;

-- Marks units of a tab line as no longer wanted: on its own dispatches first, then on those of the line
-- that it was split from, the oldest first. Units that the kitchen never got, or has already delivered,
-- need no mark.
CREATE OR REPLACE FUNCTION public.cancel_in_kitchen(p_tab_item_id uuid, p_units integer)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  item record;
  units integer := p_units;
  ordered_line uuid := (
    SELECT coalesce(l.kitchen_line_id, l.id) FROM tab_items l WHERE l.id = p_tab_item_id
  );
BEGIN
  FOR item IN
    SELECT i.id, i.quantity - i.cancelled_quantity AS open_units
    FROM kitchen_ticket_items i
    JOIN kitchen_tickets t ON t.id = i.kitchen_ticket_id
    WHERE (i.tab_item_id = p_tab_item_id OR i.kitchen_line_id = ordered_line)
      AND i.parent_kitchen_ticket_item_id IS NULL
      AND i.quantity > i.cancelled_quantity
      AND t.delivered_at IS NULL
      AND t.cancelled_at IS NULL
    ORDER BY i.tab_item_id IS DISTINCT FROM p_tab_item_id, i.created_at, i.id
    FOR NO KEY UPDATE OF i
  LOOP
    EXIT WHEN units <= 0;
    UPDATE kitchen_ticket_items
    SET cancelled_quantity = cancelled_quantity + least(units, item.open_units)
    WHERE id = item.id;
    units := units - item.open_units;
  END LOOP;
END
$$;

REVOKE ALL ON FUNCTION
  public.send_to_kitchen(uuid, uuid, jsonb),
  public.list_line_components(uuid),
  public.cancel_in_kitchen(uuid, integer)
FROM PUBLIC, anon, authenticated, service_role;
