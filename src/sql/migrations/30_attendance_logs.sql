ALTER TABLE simple_users
  ADD COLUMN IF NOT EXISTS has_biometrics_enrolled boolean NOT NULL DEFAULT false;
ALTER TABLE organization_memberships
  ADD COLUMN IF NOT EXISTS has_biometrics_enrolled boolean NOT NULL DEFAULT false;

CREATE TABLE IF NOT EXISTS attendance_logs (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  user_id uuid REFERENCES auth.users (id) ON DELETE CASCADE,
  simple_user_id uuid REFERENCES simple_users (id) ON DELETE CASCADE,
  event_type varchar(20) NOT NULL CHECK (event_type IN ('clock_in', 'clock_out')),
  event_time timestamptz NOT NULL DEFAULT now(),
  confidence_score decimal(5, 2),
  created_at timestamptz NOT NULL DEFAULT now(),
  CONSTRAINT attendance_logs_user_check CHECK (num_nonnulls(user_id, simple_user_id) = 1)
);

ALTER TABLE attendance_logs ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS attendance_logs_policy ON attendance_logs;
DROP POLICY IF EXISTS attendance_logs_admin_manager_update ON attendance_logs;
DROP POLICY IF EXISTS attendance_logs_admin_manager_delete ON attendance_logs;
DROP POLICY IF EXISTS attendance_logs_select ON attendance_logs;
CREATE POLICY attendance_logs_select ON attendance_logs
  FOR SELECT TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
