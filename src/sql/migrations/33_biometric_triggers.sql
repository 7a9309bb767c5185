-- Staff lists show who accepted the terms and whose face is known without reading those tables. The
-- flags follow whoever wrote the row, also a cashier who may not write the person's.
CREATE OR REPLACE FUNCTION public.update_biometrics_enrolled_flag()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  face biometric_faces := CASE TG_OP WHEN 'DELETE' THEN OLD ELSE NEW END;
  enrolled boolean := EXISTS (
    SELECT 1 FROM biometric_faces f
    WHERE f.organization_id = face.organization_id
      AND (f.user_id = face.user_id OR f.simple_user_id = face.simple_user_id)
  );
BEGIN
  UPDATE organization_memberships m SET has_biometrics_enrolled = enrolled
  WHERE m.user_id = face.user_id AND m.organization_id = face.organization_id;
  UPDATE simple_users u SET has_biometrics_enrolled = enrolled
  WHERE u.id = face.simple_user_id AND u.organization_id = face.organization_id;
  RETURN NULL;
END
$$;

CREATE OR REPLACE FUNCTION public.update_biometric_terms_flag()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  consent biometric_terms_consents := CASE TG_OP WHEN 'DELETE' THEN OLD ELSE NEW END;
  accepted boolean := EXISTS (
    SELECT 1 FROM biometric_terms_consents c
    WHERE c.organization_id = consent.organization_id
      AND (c.user_id = consent.user_id OR c.simple_user_id = consent.simple_user_id)
  );
BEGIN
  UPDATE organization_memberships m SET has_accepted_biometric_terms = accepted
  WHERE m.user_id = consent.user_id AND m.organization_id = consent.organization_id;
  UPDATE simple_users u SET has_accepted_biometric_terms = accepted
  WHERE u.id = consent.simple_user_id AND u.organization_id = consent.organization_id;
  RETURN NULL;
END
$$;

REVOKE ALL ON FUNCTION public.update_biometrics_enrolled_flag() FROM PUBLIC, anon, authenticated;
REVOKE ALL ON FUNCTION public.update_biometric_terms_flag() FROM PUBLIC, anon, authenticated;

DROP TRIGGER IF EXISTS trigger_update_biometrics_enrolled_flag ON biometric_faces;
CREATE TRIGGER trigger_update_biometrics_enrolled_flag
  AFTER INSERT OR DELETE ON biometric_faces
  FOR EACH ROW EXECUTE FUNCTION update_biometrics_enrolled_flag();

DROP TRIGGER IF EXISTS trigger_update_biometric_terms_flag ON biometric_terms_consents;
CREATE TRIGGER trigger_update_biometric_terms_flag
  AFTER INSERT OR DELETE ON biometric_terms_consents
  FOR EACH ROW EXECUTE FUNCTION update_biometric_terms_flag();

-- Rows from before the triggers.
UPDATE organization_memberships m SET has_biometrics_enrolled = true
WHERE NOT m.has_biometrics_enrolled AND EXISTS (
  SELECT 1 FROM biometric_faces f
  WHERE f.user_id = m.user_id AND f.organization_id = m.organization_id
);
UPDATE simple_users u SET has_biometrics_enrolled = true
WHERE NOT u.has_biometrics_enrolled AND EXISTS (
  SELECT 1 FROM biometric_faces f
  WHERE f.simple_user_id = u.id AND f.organization_id = u.organization_id
);
UPDATE organization_memberships m SET has_accepted_biometric_terms = true
WHERE NOT m.has_accepted_biometric_terms AND EXISTS (
  SELECT 1 FROM biometric_terms_consents c
  WHERE c.user_id = m.user_id AND c.organization_id = m.organization_id
);
UPDATE simple_users u SET has_accepted_biometric_terms = true
WHERE NOT u.has_accepted_biometric_terms AND EXISTS (
  SELECT 1 FROM biometric_terms_consents c
  WHERE c.simple_user_id = u.id AND c.organization_id = u.organization_id
);
