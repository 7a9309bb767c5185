-- A computer with USB printers, on which tablets print through the jobs they leave here.
CREATE TABLE IF NOT EXISTS print_stations (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  device_id text NOT NULL,
  printer_ids text[] NOT NULL DEFAULT '{}',
  last_seen_at timestamptz NOT NULL DEFAULT now(),
  CONSTRAINT print_stations_org_device_unique UNIQUE (organization_id, device_id)
);

CREATE INDEX IF NOT EXISTS idx_print_stations_org_last_seen
  ON print_stations (organization_id, last_seen_at DESC);

CREATE TABLE IF NOT EXISTS print_jobs (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  printer_id text NOT NULL,
  duty text NOT NULL CHECK (duty IN ('kitchen', 'bar', 'cashier')),
  template jsonb NOT NULL,
  status text NOT NULL DEFAULT 'pending'
    CHECK (status IN ('pending', 'printing', 'printed', 'failed', 'expired')),
  claimed_by text,
  error text,
  created_at timestamptz NOT NULL DEFAULT now(),
  updated_at timestamptz NOT NULL DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_print_jobs_org_status_created
  ON print_jobs (organization_id, status, created_at);
CREATE INDEX IF NOT EXISTS idx_print_jobs_org_created ON print_jobs (organization_id, created_at);

DROP TRIGGER IF EXISTS print_jobs_set_updated_at ON print_jobs;
CREATE TRIGGER print_jobs_set_updated_at
  BEFORE UPDATE ON print_jobs
  FOR EACH ROW EXECUTE FUNCTION set_updated_at();

ALTER TABLE print_stations ENABLE ROW LEVEL SECURITY;
ALTER TABLE print_jobs ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS print_stations_policy ON print_stations;
CREATE POLICY print_stations_policy ON print_stations
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

DROP POLICY IF EXISTS print_jobs_policy ON print_jobs;
CREATE POLICY print_jobs_policy ON print_jobs
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

ALTER TABLE print_jobs REPLICA IDENTITY FULL;

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_publication_tables
    WHERE pubname = 'supabase_realtime' AND schemaname = 'public' AND tablename = 'print_jobs'
  ) THEN
    ALTER PUBLICATION supabase_realtime ADD TABLE public.print_jobs;
  END IF;
END
$$;
