CREATE TABLE IF NOT EXISTS organization_memberships (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  user_id uuid NOT NULL REFERENCES auth.users (id) ON DELETE CASCADE,
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  role varchar(20) DEFAULT 'cashier'
    CONSTRAINT organization_memberships_role_check
    CHECK (role IN ('admin', 'manager', 'cashier', 'accountant')),
  is_active boolean DEFAULT true,
  joined_at timestamptz DEFAULT now(),
  UNIQUE (user_id, organization_id)
);

CREATE INDEX IF NOT EXISTS idx_memberships_org_active
  ON organization_memberships (organization_id, is_active);

CREATE OR REPLACE FUNCTION public.ensure_profile_exists()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
BEGIN
  INSERT INTO profiles (id, username, full_name)
  SELECT
    u.id,
    coalesce(nullif(btrim(u.email), ''), 'user-' || u.id),
    coalesce(
      nullif(btrim(u.raw_user_meta_data ->> 'full_name'), ''),
      nullif(btrim(u.email), ''),
      'User'
    )
  FROM auth.users u
  WHERE u.id = NEW.user_id AND NOT coalesce(u.is_anonymous, false)
  ON CONFLICT (id) DO NOTHING;
  RETURN NEW;
END
$$;

REVOKE ALL ON FUNCTION public.ensure_profile_exists() FROM PUBLIC, anon, authenticated;

DROP TRIGGER IF EXISTS ensure_profile_before_membership ON organization_memberships;
CREATE TRIGGER ensure_profile_before_membership
  BEFORE INSERT ON organization_memberships
  FOR EACH ROW EXECUTE FUNCTION ensure_profile_exists();

ALTER TABLE organization_memberships ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS membership_service_role_policy ON organization_memberships;
DROP POLICY IF EXISTS membership_insert_policy ON organization_memberships;
DROP POLICY IF EXISTS "Organization admins can manage memberships" ON organization_memberships;
DROP POLICY IF EXISTS "Users can insert memberships" ON organization_memberships;
DROP POLICY IF EXISTS "Users can view memberships" ON organization_memberships;
DROP POLICY IF EXISTS "Users can view memberships in their organizations"
  ON organization_memberships;
DROP POLICY IF EXISTS membership_policy ON organization_memberships;
DROP POLICY IF EXISTS membership_admin_manager_insert ON organization_memberships;
DROP POLICY IF EXISTS membership_admin_manager_update ON organization_memberships;
DROP POLICY IF EXISTS membership_admin_manager_delete ON organization_memberships;

CREATE POLICY membership_policy ON organization_memberships
  FOR SELECT TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

CREATE POLICY membership_admin_manager_insert ON organization_memberships
  FOR INSERT TO authenticated
  WITH CHECK (user_manages_organization((SELECT auth.uid()), organization_id));

CREATE POLICY membership_admin_manager_update ON organization_memberships
  FOR UPDATE TO authenticated
  USING (user_manages_organization((SELECT auth.uid()), organization_id));

CREATE POLICY membership_admin_manager_delete ON organization_memberships
  FOR DELETE TO authenticated
  USING (user_manages_organization((SELECT auth.uid()), organization_id));

-- Here and not with its table, because it reads the memberships.
DROP POLICY IF EXISTS profile_select_policy ON profiles;
CREATE POLICY profile_select_policy ON profiles
  FOR SELECT TO authenticated
  USING (
    id = (SELECT auth.uid())
    OR EXISTS (
      SELECT 1 FROM organization_memberships m
      WHERE m.user_id = profiles.id
        AND m.is_active
        AND m.organization_id = ANY (ARRAY(SELECT my_organization_ids()))
    )
  );
