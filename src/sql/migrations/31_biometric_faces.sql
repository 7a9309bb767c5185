CREATE TABLE IF NOT EXISTS biometric_faces (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  user_id uuid REFERENCES auth.users (id) ON DELETE CASCADE,
  simple_user_id uuid REFERENCES simple_users (id) ON DELETE CASCADE,
  face_id varchar(255) NOT NULL,
  created_by uuid NOT NULL REFERENCES auth.users (id),
  created_at timestamptz NOT NULL DEFAULT now(),
  CONSTRAINT biometric_faces_user_check CHECK (num_nonnulls(user_id, simple_user_id) = 1)
);

CREATE UNIQUE INDEX IF NOT EXISTS idx_biometric_faces_org_face
  ON biometric_faces (organization_id, face_id);

ALTER TABLE biometric_faces ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS biometric_faces_policy ON biometric_faces;
DROP POLICY IF EXISTS biometric_faces_select ON biometric_faces;
CREATE POLICY biometric_faces_select ON biometric_faces
  FOR SELECT TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

DROP POLICY IF EXISTS biometric_faces_admin_manager_delete ON biometric_faces;
CREATE POLICY biometric_faces_admin_manager_delete ON biometric_faces
  FOR DELETE TO authenticated
  USING (user_manages_organization((SELECT auth.uid()), organization_id));
