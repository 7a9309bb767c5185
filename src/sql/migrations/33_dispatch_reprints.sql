CREATE TABLE IF NOT EXISTS dispatch_reprints (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  tab_id uuid NOT NULL REFERENCES tabs (id) ON DELETE CASCADE,
  print_data jsonb NOT NULL,
  created_at timestamptz NOT NULL DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_dispatch_reprints_tab_id ON dispatch_reprints (tab_id);

ALTER TABLE dispatch_reprints ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS dispatch_reprints_policy ON dispatch_reprints;
CREATE POLICY dispatch_reprints_policy ON dispatch_reprints
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
