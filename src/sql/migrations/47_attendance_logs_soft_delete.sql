ALTER TABLE attendance_logs ADD COLUMN IF NOT EXISTS deleted_at timestamptz;
