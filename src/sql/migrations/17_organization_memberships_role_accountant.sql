-- Memberships made before there were accountants refuse the role.
DO $$
BEGIN
  ALTER TABLE organization_memberships
    DROP CONSTRAINT IF EXISTS organization_memberships_role_check;
  ALTER TABLE organization_memberships
    ADD CONSTRAINT organization_memberships_role_check
    CHECK (role IN ('admin', 'manager', 'cashier', 'accountant'));
EXCEPTION
  WHEN duplicate_object THEN NULL;
END
$$;
