-- Gives a ticket and some of its dishes a status, with the times that belong to it: back to
-- "preparing" keeps when work first began, back to "pending" keeps every time.
CREATE OR REPLACE FUNCTION public.write_kitchen_status(
  p_ticket_id uuid, p_ticket_status text, p_item_ids uuid[], p_item_status text
)
RETURNS jsonb
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  UPDATE kitchen_ticket_items SET
    status = p_item_status,
    started_at = CASE p_item_status WHEN 'preparing' THEN coalesce(started_at, now()) ELSE started_at END,
    ready_at = CASE p_item_status WHEN 'preparing' THEN NULL WHEN 'ready' THEN now() ELSE ready_at END,
    delivered_at = CASE
      WHEN p_item_status IN ('preparing', 'ready') THEN NULL
      WHEN p_item_status = 'delivered' THEN now()
      ELSE delivered_at
    END
  WHERE id = ANY (p_item_ids);

  UPDATE kitchen_tickets SET
    status = p_ticket_status,
    started_at = CASE p_ticket_status WHEN 'preparing' THEN coalesce(started_at, now()) ELSE started_at END,
    ready_at = CASE p_ticket_status WHEN 'preparing' THEN NULL WHEN 'ready' THEN now() ELSE ready_at END,
    delivered_at = CASE
      WHEN p_ticket_status IN ('preparing', 'ready') THEN NULL
      WHEN p_ticket_status = 'delivered' THEN now()
      ELSE delivered_at
    END,
    cancelled_at = CASE
      WHEN p_ticket_status IN ('preparing', 'ready') THEN NULL
      WHEN p_ticket_status = 'cancelled' THEN now()
      ELSE cancelled_at
    END,
    updated_at = now()
  WHERE id = p_ticket_id;
  RETURN jsonb_build_object('id', p_ticket_id, 'status', p_ticket_status);
END
$$;

-- The dishes of a ticket that are still wanted, locked with their ticket.
CREATE OR REPLACE FUNCTION public.lock_kitchen_ticket(p_ticket_id uuid)
RETURNS SETOF kitchen_ticket_items
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  PERFORM FROM kitchen_tickets WHERE id = p_ticket_id FOR NO KEY UPDATE;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Kitchen ticket not found' USING ERRCODE = 'PT404';
  END IF;
  RETURN QUERY
    SELECT * FROM kitchen_ticket_items i
    WHERE i.kitchen_ticket_id = p_ticket_id
      AND i.parent_kitchen_ticket_item_id IS NULL
      AND i.cancelled_quantity < i.quantity
    ORDER BY i.created_at, i.id
    FOR NO KEY UPDATE;
END
$$;

-- Gives a whole ticket a status. Cancelling takes it off the board and leaves its dishes as they are.
CREATE OR REPLACE FUNCTION public.set_kitchen_ticket_status(p_ticket_id uuid, p_status text)
RETURNS jsonb
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  item_ids uuid[];
BEGIN
  SELECT array_agg(id) INTO item_ids FROM lock_kitchen_ticket(p_ticket_id);
  IF p_status = 'cancelled' THEN
    item_ids := NULL;
  END IF;
  RETURN write_kitchen_status(p_ticket_id, p_status, item_ids, p_status);
END
$$;

-- Moves some dishes one step forward or back; the ticket is then as far as its dishes. With the status
-- that the display showed, a dish that another display has just moved is not moved again.
CREATE OR REPLACE FUNCTION public.move_kitchen_items(
  p_ticket_id uuid, p_item_ids uuid[], p_steps integer, p_shown_status text DEFAULT NULL
)
RETURNS jsonb
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  steps constant text[] := ARRAY['pending', 'preparing', 'ready', 'delivered'];
  statuses text[];
  moved uuid[];
  new_status text;
  ticket_status text;
BEGIN
  SELECT
    array_agg(DISTINCT i.status::text),
    array_agg(i.id) FILTER (WHERE i.status = coalesce(p_shown_status, i.status))
  INTO statuses, moved
  FROM lock_kitchen_ticket(p_ticket_id) i
  WHERE i.id = ANY (p_item_ids);
  IF statuses IS NULL THEN
    RAISE EXCEPTION 'No active kitchen ticket items to update';
  ELSIF p_shown_status IS NULL AND cardinality(statuses) > 1 THEN
    RAISE EXCEPTION 'Selected kitchen ticket items must share the same status';
  END IF;

  new_status := steps[array_position(steps, coalesce(p_shown_status, statuses[1])) + p_steps];
  IF new_status IS NULL THEN
    moved := NULL;
  END IF;

  SELECT CASE
    WHEN coalesce(bool_and(s.status = 'pending'), true) THEN 'pending'
    WHEN bool_and(s.status = 'delivered') THEN 'delivered'
    WHEN bool_and(s.status IN ('ready', 'delivered')) THEN 'ready'
    ELSE 'preparing'
  END
  INTO ticket_status
  FROM (
    SELECT CASE WHEN i.id = ANY (moved) THEN new_status ELSE i.status END AS status
    FROM lock_kitchen_ticket(p_ticket_id) i
  ) s;
  RETURN write_kitchen_status(p_ticket_id, ticket_status, moved, new_status);
END
$$;

REVOKE ALL ON FUNCTION
  public.write_kitchen_status(uuid, text, uuid[], text),
  public.lock_kitchen_ticket(uuid),
  public.set_kitchen_ticket_status(uuid, text),
  public.move_kitchen_items(uuid, uuid[], integer, text)
FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION
  public.write_kitchen_status(uuid, text, uuid[], text),
  public.lock_kitchen_ticket(uuid),
  public.set_kitchen_ticket_status(uuid, text),
  public.move_kitchen_items(uuid, uuid[], integer, text)
TO authenticated, service_role;
