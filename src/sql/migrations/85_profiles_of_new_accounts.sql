-- An invitation that broke off between the account and its membership is taken up again by the address,
-- which only a profile tells.
DROP TRIGGER IF EXISTS on_auth_user_created ON auth.users;
CREATE TRIGGER on_auth_user_created
  AFTER INSERT ON auth.users
  FOR EACH ROW EXECUTE FUNCTION public.handle_new_user();

INSERT INTO profiles (id, username, full_name)
SELECT
  u.id,
  btrim(u.email),
  coalesce(nullif(btrim(u.raw_user_meta_data ->> 'full_name'), ''), btrim(u.email))
FROM auth.users u
WHERE btrim(u.email) <> '' AND NOT coalesce(u.is_anonymous, false)
ON CONFLICT (id) DO NOTHING;
