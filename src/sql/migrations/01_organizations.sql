CREATE TABLE IF NOT EXISTS organizations (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  name varchar(255) NOT NULL,
  slug varchar(100) NOT NULL UNIQUE,
  address text,
  phone varchar(20),
  email varchar(255),
  tax_rate decimal(5, 2) DEFAULT 0,
  currency varchar(3) DEFAULT 'USD',
  timezone varchar(50) DEFAULT 'UTC',
  settings jsonb DEFAULT '{}',
  is_active boolean DEFAULT true,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now(),
  slogan varchar(255) DEFAULT '',
  exchange_rate decimal(10, 2) DEFAULT 0,
  service_charge_rate decimal(5, 2) DEFAULT 10.00
);

ALTER TABLE organizations
  ADD COLUMN IF NOT EXISTS digital_invoices_enabled boolean DEFAULT false,
  ADD COLUMN IF NOT EXISTS mh_api_key varchar(255) DEFAULT '',
  ADD COLUMN IF NOT EXISTS iva_rate decimal(5, 2) DEFAULT 13.00;

ALTER TABLE organizations ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS "Organization admins can update their organization" ON organizations;
DROP POLICY IF EXISTS "Users can view their organizations" ON organizations;
DROP POLICY IF EXISTS org_service_role_policy ON organizations;
DROP POLICY IF EXISTS org_policy ON organizations;
DROP POLICY IF EXISTS org_update_policy ON organizations;

CREATE POLICY org_policy ON organizations
  FOR SELECT TO authenticated
  USING (id = ANY (ARRAY(SELECT my_organization_ids())));

-- Any member, not only admins: the settings are written whole, also by the cashier's printer page.
CREATE POLICY org_update_policy ON organizations
  FOR UPDATE TO authenticated
  USING (id = ANY (ARRAY(SELECT my_organization_ids())));
