CREATE TABLE IF NOT EXISTS profiles (
  id uuid PRIMARY KEY REFERENCES auth.users (id) ON DELETE CASCADE,
  username varchar(255) NOT NULL,
  full_name varchar(255) NOT NULL,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now()
);

-- Runs for every new account: see 85_profiles_of_new_accounts.sql.
CREATE OR REPLACE FUNCTION public.handle_new_user()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  address text := nullif(btrim(NEW.email), '');
BEGIN
  IF coalesce(NEW.is_anonymous, false) THEN
    RETURN NEW;
  END IF;

  INSERT INTO profiles (id, username, full_name)
  VALUES (
    NEW.id,
    coalesce(address, 'user-' || NEW.id),
    coalesce(nullif(btrim(NEW.raw_user_meta_data ->> 'full_name'), ''), address, 'User')
  )
  ON CONFLICT (id) DO NOTHING;
  RETURN NEW;
END
$$;

REVOKE ALL ON FUNCTION public.handle_new_user() FROM PUBLIC, anon, authenticated;

ALTER TABLE profiles ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS profile_policy ON profiles;
DROP POLICY IF EXISTS "Anyone can view profiles" ON profiles;
DROP POLICY IF EXISTS "Users can insert their profile" ON profiles;
DROP POLICY IF EXISTS "Users can update their own profile" ON profiles;
DROP POLICY IF EXISTS "Users can view all profiles" ON profiles;
DROP POLICY IF EXISTS "Users can view their own profile" ON profiles;
DROP POLICY IF EXISTS profile_service_role_policy ON profiles;
DROP POLICY IF EXISTS profile_update_policy ON profiles;

CREATE POLICY profile_update_policy ON profiles
  FOR UPDATE TO authenticated
  USING (id = (SELECT auth.uid()));

-- Members are invited by their username, so nobody may choose their own.
REVOKE UPDATE ON profiles FROM anon, authenticated;
GRANT UPDATE (full_name, updated_at) ON profiles TO authenticated;

-- A device proves its connection by reading this table before anyone signs in; it sees no row.
GRANT SELECT ON profiles TO anon;
