-- The hosted service grants these by default; a database of our own may not.
ALTER DEFAULT PRIVILEGES IN SCHEMA public
  GRANT SELECT, INSERT, UPDATE, DELETE ON TABLES TO authenticated, service_role;

-- What the policies compare each row with, computed once per query: a function that is asked about each
-- row takes longer than reading it.
CREATE OR REPLACE FUNCTION public.my_organization_ids()
RETURNS SETOF uuid
LANGUAGE plpgsql STABLE SECURITY DEFINER ROWS 1 SET search_path = public
AS $$
BEGIN
  RETURN QUERY
    SELECT m.organization_id
    FROM organization_memberships m
    WHERE m.user_id = auth.uid() AND m.is_active;
END
$$;

REVOKE ALL ON FUNCTION public.my_organization_ids() FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.my_organization_ids() TO authenticated, service_role;

-- The same question about one organization, for functions. Replacing it can't rename its parameters, so
-- the names that a database already has are kept; the body uses positions, so that no name can clash
-- with a column.
DO $$
DECLARE
  names text[];
BEGIN
  SELECT proargnames INTO names
  FROM pg_proc
  WHERE oid = to_regprocedure('public.user_belongs_to_organization(uuid, uuid)');

  EXECUTE format(
    $create$
      CREATE OR REPLACE FUNCTION public.user_belongs_to_organization(%I uuid, %I uuid)
      RETURNS boolean
      LANGUAGE plpgsql STABLE SECURITY DEFINER SET search_path = public
      AS $body$
      BEGIN
        RETURN EXISTS (
          SELECT 1
          FROM organization_memberships m
          WHERE m.user_id = $1 AND m.organization_id = $2 AND m.is_active
        );
      END
      $body$
    $create$,
    coalesce(nullif(names[1], ''), 'p_user_id'),
    coalesce(nullif(names[2], ''), 'p_org_id')
  );
END
$$;

-- Taking a function from PUBLIC alone leaves it open: the hosted service also grants it by name.
REVOKE ALL ON FUNCTION public.user_belongs_to_organization(uuid, uuid) FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.user_belongs_to_organization(uuid, uuid)
  TO authenticated, service_role;

-- Admins and managers look after the people. A function also here: a policy of the memberships that
-- read the memberships itself would never come to an end.
CREATE OR REPLACE FUNCTION public.user_manages_organization(p_user_id uuid, p_org_id uuid)
RETURNS boolean
LANGUAGE plpgsql STABLE SECURITY DEFINER SET search_path = public
AS $$
BEGIN
  RETURN EXISTS (
    SELECT 1
    FROM organization_memberships m
    WHERE m.user_id = p_user_id
      AND m.organization_id = p_org_id
      AND m.is_active
      AND m.role IN ('admin', 'manager')
  );
END
$$;

REVOKE ALL ON FUNCTION public.user_manages_organization(uuid, uuid) FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.user_manages_organization(uuid, uuid)
  TO authenticated, service_role;

CREATE OR REPLACE FUNCTION public.get_tab_organization_id(p_tab_id uuid)
RETURNS uuid
LANGUAGE plpgsql STABLE SECURITY DEFINER SET search_path = public
AS $$
BEGIN
  RETURN (SELECT t.organization_id FROM tabs t WHERE t.id = p_tab_id);
END
$$;

REVOKE ALL ON FUNCTION public.get_tab_organization_id(uuid) FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.get_tab_organization_id(uuid) TO authenticated, service_role;

CREATE OR REPLACE FUNCTION public.resolve_member_by_email(p_email text, p_organization_id uuid)
RETURNS jsonb
LANGUAGE plpgsql STABLE SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  wanted text := lower(btrim(p_email));
  found_id uuid;
  found_name text;
  membership_id uuid;
  membership_active boolean;
BEGIN
  IF wanted IS NULL OR position('@' IN wanted) = 0 THEN
    RAISE EXCEPTION 'Invalid email';
  END IF;

  IF NOT user_manages_organization(auth.uid(), p_organization_id) THEN
    RAISE EXCEPTION 'Only admins or managers can lookup members by email';
  END IF;

  -- The sign-in address must match too: whoever could rename a profile would else take over the
  -- invitation meant for somebody else.
  SELECT p.id, p.full_name INTO found_id, found_name
  FROM profiles p
  JOIN auth.users u ON u.id = p.id
  WHERE lower(btrim(p.username)) = wanted AND lower(btrim(u.email)) = wanted
  ORDER BY p.created_at
  LIMIT 1;

  IF found_id IS NOT NULL THEN
    SELECT m.id, coalesce(m.is_active, false) INTO membership_id, membership_active
    FROM organization_memberships m
    WHERE m.user_id = found_id AND m.organization_id = p_organization_id
    ORDER BY m.is_active DESC NULLS LAST, m.joined_at DESC NULLS LAST
    LIMIT 1;
  END IF;

  RETURN jsonb_build_object(
    'found', found_id IS NOT NULL,
    'user_id', found_id,
    'full_name', found_name,
    'membership_status',
      CASE
        WHEN membership_id IS NULL THEN 'none'
        WHEN membership_active THEN 'active'
        ELSE 'inactive'
      END,
    'membership_id', membership_id
  );
END
$$;

REVOKE ALL ON FUNCTION public.resolve_member_by_email(text, uuid)
  FROM PUBLIC, anon, authenticated, service_role;
GRANT EXECUTE ON FUNCTION public.resolve_member_by_email(text, uuid) TO authenticated;
