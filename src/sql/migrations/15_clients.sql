CREATE TABLE IF NOT EXISTS clients (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  name varchar(255) NOT NULL,
  tipo varchar(255),
  identification varchar(255),
  email varchar(255),
  phone jsonb DEFAULT '{"country_code": "", "number": ""}',
  address jsonb DEFAULT '{"province": "", "canton": "", "district": "", "other": ""}',
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now()
);

ALTER TABLE clients ADD COLUMN IF NOT EXISTS discount decimal(5, 2) NOT NULL DEFAULT 0;

CREATE UNIQUE INDEX IF NOT EXISTS clients_organization_identification_key
  ON clients (organization_id, identification)
  WHERE identification IS NOT NULL AND identification <> '';
CREATE INDEX IF NOT EXISTS idx_clients_organization_name ON clients (organization_id, name);

ALTER TABLE clients ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS client_service_role_policy ON clients;
DROP POLICY IF EXISTS client_policy ON clients;
CREATE POLICY client_policy ON clients
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
