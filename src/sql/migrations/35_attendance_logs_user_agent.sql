ALTER TABLE attendance_logs ADD COLUMN IF NOT EXISTS user_agent text;
ALTER TABLE biometric_faces ADD COLUMN IF NOT EXISTS user_agent text;
