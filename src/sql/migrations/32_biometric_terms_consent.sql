ALTER TABLE simple_users
  ADD COLUMN IF NOT EXISTS has_accepted_biometric_terms boolean NOT NULL DEFAULT false;
ALTER TABLE organization_memberships
  ADD COLUMN IF NOT EXISTS has_accepted_biometric_terms boolean NOT NULL DEFAULT false;

CREATE TABLE IF NOT EXISTS biometric_terms_consents (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  user_id uuid REFERENCES auth.users (id) ON DELETE CASCADE,
  simple_user_id uuid REFERENCES simple_users (id) ON DELETE CASCADE,
  accepted_by uuid NOT NULL REFERENCES auth.users (id),
  terms_version varchar(50) NOT NULL,
  signature text NOT NULL,
  checkbox_checked boolean NOT NULL DEFAULT true,
  user_agent text,
  accepted_at timestamptz NOT NULL DEFAULT now(),
  created_at timestamptz NOT NULL DEFAULT now(),
  CONSTRAINT biometric_terms_consents_user_check
    CHECK (num_nonnulls(user_id, simple_user_id) = 1),
  CONSTRAINT biometric_terms_consents_valid_consent
    CHECK (btrim(signature) <> '' AND checkbox_checked)
);

ALTER TABLE biometric_terms_consents ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS biometric_terms_consents_policy ON biometric_terms_consents;
DROP POLICY IF EXISTS biometric_terms_consents_select ON biometric_terms_consents;
CREATE POLICY biometric_terms_consents_select ON biometric_terms_consents
  FOR SELECT TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

DROP POLICY IF EXISTS biometric_terms_consents_insert ON biometric_terms_consents;
CREATE POLICY biometric_terms_consents_insert ON biometric_terms_consents
  FOR INSERT TO authenticated
  WITH CHECK (
    accepted_by = (SELECT auth.uid())
    AND organization_id = ANY (ARRAY(SELECT my_organization_ids()))
    AND (
      user_belongs_to_organization(user_id, organization_id)
      OR EXISTS (
        SELECT 1 FROM simple_users u
        WHERE u.id = simple_user_id
          AND u.organization_id = biometric_terms_consents.organization_id
      )
    )
  );
