CREATE TABLE IF NOT EXISTS organization_tables (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  number integer NOT NULL,
  position_x integer NOT NULL,
  position_y integer NOT NULL,
  width integer NOT NULL,
  height integer NOT NULL,
  assigned_tab_id uuid REFERENCES tabs (id) ON DELETE SET NULL,
  created_at timestamptz NOT NULL DEFAULT now(),
  updated_at timestamptz NOT NULL DEFAULT now(),
  name varchar(255),
  CONSTRAINT organization_tables_number_unique UNIQUE (organization_id, number)
);

ALTER TABLE organization_tables ADD COLUMN IF NOT EXISTS name varchar(255);

CREATE INDEX IF NOT EXISTS idx_organization_tables_org ON organization_tables (organization_id);
CREATE INDEX IF NOT EXISTS idx_organization_tables_tab ON organization_tables (assigned_tab_id);

CREATE OR REPLACE FUNCTION public.set_updated_at()
RETURNS trigger
LANGUAGE plpgsql
AS $$
BEGIN
  NEW.updated_at := now();
  RETURN NEW;
END
$$;

DROP TRIGGER IF EXISTS organization_tables_set_updated_at ON organization_tables;
CREATE TRIGGER organization_tables_set_updated_at
  BEFORE UPDATE ON organization_tables
  FOR EACH ROW EXECUTE FUNCTION set_updated_at();

ALTER TABLE organization_tables ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS "Users can create tables in their organizations" ON organization_tables;
DROP POLICY IF EXISTS "Users can delete tables in their organizations" ON organization_tables;
DROP POLICY IF EXISTS "Users can update tables in their organizations" ON organization_tables;
DROP POLICY IF EXISTS "Users can view tables in their organizations" ON organization_tables;
DROP POLICY IF EXISTS organization_tables_service_role_policy ON organization_tables;
DROP POLICY IF EXISTS organization_tables_policy ON organization_tables;
CREATE POLICY organization_tables_policy ON organization_tables
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

ALTER TABLE organization_tables REPLICA IDENTITY FULL;

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_publication_tables
    WHERE pubname = 'supabase_realtime' AND schemaname = 'public'
      AND tablename = 'organization_tables'
  ) THEN
    ALTER PUBLICATION supabase_realtime ADD TABLE public.organization_tables;
  END IF;
END
$$;
