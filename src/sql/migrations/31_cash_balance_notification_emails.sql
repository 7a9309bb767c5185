-- Whether an address is confirmed stands where only the owner can look.
CREATE OR REPLACE FUNCTION public.get_verified_cash_balance_admin_emails(p_organization_id uuid)
RETURNS text[]
LANGUAGE plpgsql STABLE SECURITY DEFINER SET search_path = ''
AS $$
BEGIN
  IF NOT public.user_belongs_to_organization(auth.uid(), p_organization_id) THEN
    RAISE EXCEPTION 'Only organization members can list cash balance notification emails';
  END IF;

  RETURN ARRAY(
    SELECT DISTINCT lower(btrim(u.email)) AS address
    FROM public.organization_memberships m
    JOIN auth.users u ON u.id = m.user_id
    WHERE m.organization_id = p_organization_id
      AND m.role = 'admin'
      AND m.is_active
      AND u.email_confirmed_at IS NOT NULL
      AND btrim(u.email) <> ''
    ORDER BY address
  );
END
$$;

REVOKE ALL ON FUNCTION public.get_verified_cash_balance_admin_emails(uuid)
  FROM PUBLIC, anon, authenticated, service_role;
GRANT EXECUTE ON FUNCTION public.get_verified_cash_balance_admin_emails(uuid) TO authenticated;
