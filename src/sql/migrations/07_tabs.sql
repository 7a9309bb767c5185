CREATE TABLE IF NOT EXISTS tabs (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  customer_name varchar(255) NOT NULL,
  created_by uuid REFERENCES auth.users (id),
  discount decimal(5, 2) DEFAULT 0,
  is_open boolean DEFAULT true,
  invoice_number varchar(255),
  is_credit boolean DEFAULT false,
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now()
);

ALTER TABLE tabs
  ADD COLUMN IF NOT EXISTS is_credit boolean DEFAULT false,
  ADD COLUMN IF NOT EXISTS iva_disabled boolean DEFAULT false,
  ADD COLUMN IF NOT EXISTS party_size integer,
  ADD COLUMN IF NOT EXISTS server_name varchar(255),
  ADD COLUMN IF NOT EXISTS service_charge_disabled boolean NOT NULL DEFAULT false,
  ADD COLUMN IF NOT EXISTS is_quick_sale boolean NOT NULL DEFAULT false;

COMMENT ON COLUMN tabs.is_quick_sale IS
  'True when the tab was created as a quick sale. Independent of customer_name.';

CREATE INDEX IF NOT EXISTS idx_tabs_open_created
  ON tabs (organization_id, created_at DESC) WHERE is_open;
CREATE INDEX IF NOT EXISTS idx_tabs_invoice_number
  ON tabs (organization_id, invoice_number DESC) WHERE invoice_number IS NOT NULL;

ALTER TABLE tabs ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS "Organization admins and managers can delete tabs" ON tabs;
DROP POLICY IF EXISTS "Users can create tabs in their organizations" ON tabs;
DROP POLICY IF EXISTS "Users can update tabs in their organizations" ON tabs;
DROP POLICY IF EXISTS "Users can view tabs in their organizations" ON tabs;
DROP POLICY IF EXISTS tab_service_role_policy ON tabs;
DROP POLICY IF EXISTS tab_policy ON tabs;
CREATE POLICY tab_policy ON tabs
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
