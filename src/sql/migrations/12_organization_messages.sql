CREATE TABLE IF NOT EXISTS organization_messages (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  message_text text NOT NULL,
  expires_at timestamptz NOT NULL,
  is_active boolean DEFAULT true,
  is_urgent boolean DEFAULT false,
  created_by uuid REFERENCES auth.users (id) ON DELETE SET NULL,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_organization_messages_org
  ON organization_messages (organization_id, is_active, expires_at);

ALTER TABLE organization_messages ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS organization_message_service_role_policy ON organization_messages;
DROP POLICY IF EXISTS organization_message_policy ON organization_messages;
DROP POLICY IF EXISTS organization_message_manager_policy ON organization_messages;
-- Everybody reads what managers have to say.
CREATE POLICY organization_message_policy ON organization_messages
  FOR SELECT TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
CREATE POLICY organization_message_manager_policy ON organization_messages
  FOR ALL TO authenticated
  USING (user_manages_organization((SELECT auth.uid()), organization_id));
