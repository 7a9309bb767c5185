-- A room and the tables that it takes in or takes along are one change. Row security applies.
CREATE OR REPLACE FUNCTION public.create_room(p_organization_id uuid, p_id uuid, p_name text)
RETURNS organization_rooms
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  room organization_rooms;
BEGIN
  INSERT INTO organization_rooms (id, organization_id, name)
  VALUES (p_id, p_organization_id, p_name)
  ON CONFLICT (id) DO NOTHING;

  -- Once there are rooms, the floor plan shows no table that stands in none.
  UPDATE organization_tables t SET room_id = p_id
  WHERE t.organization_id = p_organization_id AND t.room_id IS NULL
    AND NOT EXISTS (
      SELECT FROM organization_rooms r WHERE r.organization_id = p_organization_id AND r.id <> p_id
    );

  SELECT * INTO STRICT room FROM organization_rooms WHERE id = p_id;
  RETURN room;
END
$$;

CREATE OR REPLACE FUNCTION public.delete_room(p_room_id uuid)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  -- Whoever adds a table to it meanwhile waits, and is then told that the room is gone.
  PERFORM FROM organization_rooms WHERE id = p_room_id FOR UPDATE;
  DELETE FROM organization_tables WHERE room_id = p_room_id;
  DELETE FROM organization_rooms WHERE id = p_room_id;
END
$$;

REVOKE ALL ON FUNCTION public.create_room(uuid, uuid, text), public.delete_room(uuid)
FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.create_room(uuid, uuid, text), public.delete_room(uuid)
TO authenticated, service_role;
