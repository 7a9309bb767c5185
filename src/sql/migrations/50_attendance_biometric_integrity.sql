-- Two kinds of marks may be added: one that a device just took, without any word of an edit, and one
-- that an admin enters in their own name. Either is about somebody of the organization, deactivated
-- people included.
DROP POLICY IF EXISTS attendance_logs_insert ON attendance_logs;
CREATE POLICY attendance_logs_insert ON attendance_logs
  FOR INSERT TO authenticated
  WITH CHECK (
    (
      EXISTS (
        SELECT 1 FROM organization_memberships m
        WHERE m.user_id = attendance_logs.user_id
          AND m.organization_id = attendance_logs.organization_id
      )
      OR EXISTS (
        SELECT 1 FROM simple_users u
        WHERE u.id = attendance_logs.simple_user_id
          AND u.organization_id = attendance_logs.organization_id
      )
    )
    AND (
      (
        num_nonnulls(edited_by, edited_at, edit_note, original_event_time) = 0
        AND organization_id = ANY (ARRAY(SELECT my_organization_ids()))
      )
      OR (
        edited_by = (SELECT auth.uid())
        AND num_nonnulls(confidence_score, original_event_time) = 0
        AND user_is_organization_admin((SELECT auth.uid()), organization_id)
      )
    )
  );

DROP POLICY IF EXISTS biometric_faces_admin_manager_insert ON biometric_faces;
CREATE POLICY biometric_faces_admin_manager_insert ON biometric_faces
  FOR INSERT TO authenticated
  WITH CHECK (
    created_by = (SELECT auth.uid())
    AND user_manages_organization((SELECT auth.uid()), organization_id)
    AND (
      EXISTS (
        SELECT 1 FROM organization_memberships m
        WHERE m.user_id = biometric_faces.user_id
          AND m.organization_id = biometric_faces.organization_id
      )
      OR EXISTS (
        SELECT 1 FROM simple_users u
        WHERE u.id = biometric_faces.simple_user_id
          AND u.organization_id = biometric_faces.organization_id
      )
    )
  );

ALTER TABLE attendance_logs
  DROP CONSTRAINT IF EXISTS attendance_logs_verification_method_check,
  DROP CONSTRAINT IF EXISTS attendance_logs_verification_shape_check;
-- Each shape says "is not null" itself: a check that comes out as null would pass.
ALTER TABLE attendance_logs ADD CONSTRAINT attendance_logs_verification_shape_check CHECK (
  CASE
    WHEN verification_method IS NULL THEN confidence_score IS NULL
    WHEN verification_method = 'face'
      THEN confidence_score IS NOT NULL AND confidence_score BETWEEN 0 AND 100
    WHEN verification_method = 'pin' THEN confidence_score IS NULL
    ELSE false
  END
);

-- Each starts with the person, so that deleting one finds their rows.
CREATE INDEX IF NOT EXISTS idx_attendance_logs_member_last
  ON attendance_logs (user_id, organization_id, event_time DESC);
CREATE INDEX IF NOT EXISTS idx_attendance_logs_simple_user_last
  ON attendance_logs (simple_user_id, organization_id, event_time DESC);
CREATE INDEX IF NOT EXISTS idx_attendance_logs_org_time
  ON attendance_logs (organization_id, event_time DESC, id DESC);
CREATE INDEX IF NOT EXISTS idx_attendance_logs_edited_by
  ON attendance_logs (edited_by) WHERE edited_by IS NOT NULL;

CREATE INDEX IF NOT EXISTS idx_biometric_faces_member_created
  ON biometric_faces (user_id, organization_id, created_at DESC);
CREATE INDEX IF NOT EXISTS idx_biometric_faces_simple_user_created
  ON biometric_faces (simple_user_id, organization_id, created_at DESC);

CREATE INDEX IF NOT EXISTS idx_biometric_terms_consents_user_accepted
  ON biometric_terms_consents (user_id, organization_id, accepted_at DESC);
CREATE INDEX IF NOT EXISTS idx_biometric_terms_consents_simple_user_accepted
  ON biometric_terms_consents (simple_user_id, organization_id, accepted_at DESC);

DROP INDEX IF EXISTS idx_attendance_logs_user;
DROP INDEX IF EXISTS idx_attendance_logs_simple_user;
DROP INDEX IF EXISTS idx_biometric_faces_org;
DROP INDEX IF EXISTS idx_biometric_faces_user;
DROP INDEX IF EXISTS idx_biometric_faces_simple_user;
DROP INDEX IF EXISTS idx_biometric_terms_consents_org;
DROP INDEX IF EXISTS idx_biometric_terms_consents_user;
DROP INDEX IF EXISTS idx_biometric_terms_consents_simple_user;
DROP INDEX IF EXISTS idx_biometric_terms_consents_accepted_at;
