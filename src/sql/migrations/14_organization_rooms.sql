CREATE TABLE IF NOT EXISTS organization_rooms (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  name varchar(100) NOT NULL,
  is_active boolean NOT NULL DEFAULT true,
  created_at timestamptz NOT NULL DEFAULT now(),
  updated_at timestamptz NOT NULL DEFAULT now(),
  CONSTRAINT organization_rooms_name_unique UNIQUE (organization_id, name)
);

CREATE INDEX IF NOT EXISTS idx_organization_rooms_org ON organization_rooms (organization_id);
CREATE INDEX IF NOT EXISTS idx_organization_rooms_active
  ON organization_rooms (organization_id, is_active);

ALTER TABLE organization_tables ADD COLUMN IF NOT EXISTS room_id uuid;

-- The references go first: they hold on to the key that is made anew below.
ALTER TABLE organization_tables
  DROP CONSTRAINT IF EXISTS organization_tables_room_id_fkey,
  DROP CONSTRAINT IF EXISTS organization_tables_organization_rooms_id_fkey,
  DROP CONSTRAINT IF EXISTS organization_tables_org_room_fkey;
ALTER TABLE organization_rooms DROP CONSTRAINT IF EXISTS organization_rooms_org_id_key;
ALTER TABLE organization_rooms
  ADD CONSTRAINT organization_rooms_org_id_key UNIQUE (organization_id, id);
-- Both columns, so that a table can't stand in another organization's room.
ALTER TABLE organization_tables
  ADD CONSTRAINT organization_tables_org_room_fkey
  FOREIGN KEY (organization_id, room_id)
  REFERENCES organization_rooms (organization_id, id) ON DELETE RESTRICT;

CREATE INDEX IF NOT EXISTS idx_organization_tables_room ON organization_tables (room_id);

DROP TRIGGER IF EXISTS organization_rooms_set_updated_at ON organization_rooms;
CREATE TRIGGER organization_rooms_set_updated_at
  BEFORE UPDATE ON organization_rooms
  FOR EACH ROW EXECUTE FUNCTION set_updated_at();

ALTER TABLE organization_rooms ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS organization_rooms_policy ON organization_rooms;
CREATE POLICY organization_rooms_policy ON organization_rooms
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
