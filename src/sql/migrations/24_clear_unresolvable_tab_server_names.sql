-- At checkout a sale is credited to the person whom the tab's label names, so on open tabs every label
-- must name one. A label that names nobody is put right where only the letter case of a member's name
-- is wrong, else cleared. PIN users have to match exactly: two of them may differ by case alone.
UPDATE tabs t
SET
  updated_at = now(),
  server_name = (
    SELECT min(coalesce(nullif(btrim(p.full_name), ''), btrim(p.username)))
    FROM organization_memberships m
    JOIN profiles p ON p.id = m.user_id
    WHERE m.organization_id = t.organization_id
      AND m.is_active
      AND lower(btrim(p.full_name)) = lower(btrim(t.server_name))
  )
WHERE t.is_open
  AND btrim(t.server_name) <> ''
  AND NOT EXISTS (
    SELECT 1
    FROM organization_memberships m
    JOIN profiles p ON p.id = m.user_id
    WHERE m.organization_id = t.organization_id
      AND m.is_active
      AND btrim(t.server_name) IN (btrim(p.full_name), btrim(p.username))
  )
  AND NOT EXISTS (
    SELECT 1
    FROM simple_users u
    WHERE u.organization_id = t.organization_id
      AND u.is_active
      AND btrim(u.username) = btrim(t.server_name)
  );
