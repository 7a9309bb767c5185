CREATE TABLE IF NOT EXISTS payment_methods (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  name varchar(100) NOT NULL,
  icon varchar(50) NOT NULL,
  is_active boolean DEFAULT true,
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz DEFAULT now()
);

ALTER TABLE payment_methods ADD COLUMN IF NOT EXISTS default_payment_method_id numeric(1, 0);

CREATE INDEX IF NOT EXISTS idx_payment_methods_organization_id
  ON payment_methods (organization_id, default_payment_method_id);

ALTER TABLE payment_methods ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS "Organization admins can manage payment methods" ON payment_methods;
DROP POLICY IF EXISTS "Users can view payment methods in their organizations" ON payment_methods;
DROP POLICY IF EXISTS payment_method_service_role_policy ON payment_methods;
DROP POLICY IF EXISTS payment_method_policy ON payment_methods;
DROP POLICY IF EXISTS payment_method_manager_policy ON payment_methods;
-- Everybody takes payments; which kinds there are is a setting.
CREATE POLICY payment_method_policy ON payment_methods
  FOR SELECT TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
CREATE POLICY payment_method_manager_policy ON payment_methods
  FOR ALL TO authenticated
  USING (user_manages_organization((SELECT auth.uid()), organization_id));
