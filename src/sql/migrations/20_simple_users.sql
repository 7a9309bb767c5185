CREATE TABLE IF NOT EXISTS simple_users (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  username varchar(50) NOT NULL,
  pin text NOT NULL,
  is_active boolean NOT NULL DEFAULT true,
  created_by uuid NOT NULL REFERENCES auth.users (id),
  created_at timestamptz NOT NULL DEFAULT now(),
  updated_at timestamptz NOT NULL DEFAULT now(),
  CONSTRAINT unique_username_per_org UNIQUE (organization_id, username)
);

ALTER TABLE simple_users ALTER COLUMN created_by SET DEFAULT auth.uid();
ALTER TABLE simple_users ADD COLUMN IF NOT EXISTS role varchar(20) NOT NULL DEFAULT 'cashier';
ALTER TABLE simple_users DROP CONSTRAINT IF EXISTS simple_users_role_check;
ALTER TABLE simple_users ADD CONSTRAINT simple_users_role_check
  CHECK (role IN ('cashier', 'manager'));

ALTER TABLE simple_users ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS simple_users_org_switching_select ON simple_users;
CREATE POLICY simple_users_org_switching_select ON simple_users
  FOR SELECT TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

DROP POLICY IF EXISTS simple_users_admin_manager_insert ON simple_users;
CREATE POLICY simple_users_admin_manager_insert ON simple_users
  FOR INSERT TO authenticated
  WITH CHECK (
    created_by = (SELECT auth.uid())
    AND user_manages_organization((SELECT auth.uid()), organization_id)
  );

DROP POLICY IF EXISTS simple_users_admin_update ON simple_users;
CREATE POLICY simple_users_admin_update ON simple_users
  FOR UPDATE TO authenticated
  USING (user_manages_organization((SELECT auth.uid()), organization_id));

DROP POLICY IF EXISTS simple_users_admin_delete ON simple_users;
CREATE POLICY simple_users_admin_delete ON simple_users
  FOR DELETE TO authenticated
  USING (user_manages_organization((SELECT auth.uid()), organization_id));

DROP FUNCTION IF EXISTS public.create_simple_user(text, text, uuid);
DROP FUNCTION IF EXISTS public.reset_simple_user_pin(uuid, text);
DROP FUNCTION IF EXISTS public.get_simple_user_id_by_username(text, text);
