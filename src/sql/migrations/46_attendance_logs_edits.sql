ALTER TABLE attendance_logs
  ADD COLUMN IF NOT EXISTS edited_by uuid REFERENCES auth.users (id) ON DELETE SET NULL,
  ADD COLUMN IF NOT EXISTS edited_at timestamptz,
  ADD COLUMN IF NOT EXISTS edit_note text,
  ADD COLUMN IF NOT EXISTS original_event_time timestamptz;

DROP POLICY IF EXISTS attendance_logs_admin_update ON attendance_logs;
CREATE POLICY attendance_logs_admin_update ON attendance_logs
  FOR UPDATE TO authenticated
  USING (user_is_organization_admin((SELECT auth.uid()), organization_id));
