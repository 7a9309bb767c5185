CREATE TABLE IF NOT EXISTS providers (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  name varchar(255) NOT NULL,
  phone varchar(20),
  bank_account_number varchar(50),
  bank varchar(100),
  email varchar(255),
  notes text,
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_providers_organization_id ON providers (organization_id, name);

ALTER TABLE providers ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS provider_service_role_policy ON providers;
DROP POLICY IF EXISTS "Users can view providers in their organizations" ON providers;
DROP POLICY IF EXISTS "Users can create providers in their organizations" ON providers;
DROP POLICY IF EXISTS "Users can update providers in their organizations" ON providers;
DROP POLICY IF EXISTS "Users can delete providers in their organizations" ON providers;
DROP POLICY IF EXISTS provider_policy ON providers;
CREATE POLICY provider_policy ON providers
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
