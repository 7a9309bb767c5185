-- A tablet waits 8 seconds for its ticket, so a station must not print it later. Only the database's
-- clock counts: a station whose clock runs fast would refuse jobs that were just left.

CREATE OR REPLACE FUNCTION public.claim_print_job(p_job_id uuid, p_device_id text)
RETURNS SETOF print_jobs
LANGUAGE plpgsql SET search_path = public
AS $$
BEGIN
  UPDATE print_jobs j SET status = 'expired', error = 'Ticket is too old to print'
  WHERE j.id = p_job_id AND j.status = 'pending' AND j.created_at < now() - interval '8 seconds';

  -- The update locks the row: of two stations the second finds it no longer pending.
  RETURN QUERY
  UPDATE print_jobs j SET status = 'printing', claimed_by = p_device_id
  WHERE j.id = p_job_id AND j.status = 'pending' AND j.created_at >= now() - interval '8 seconds'
  RETURNING j.*;
END
$$;

CREATE OR REPLACE FUNCTION public.expire_stale_print_jobs(p_organization_id uuid)
RETURNS void
LANGUAGE sql SET search_path = public
AS $$
  UPDATE print_jobs SET status = 'expired', error = 'Ticket is too old to print'
  WHERE organization_id = p_organization_id
    AND status = 'pending'
    AND created_at < now() - interval '8 seconds';
$$;

CREATE OR REPLACE FUNCTION public.list_fresh_print_jobs(p_organization_id uuid)
RETURNS SETOF print_jobs
LANGUAGE sql STABLE SET search_path = public
AS $$
  SELECT * FROM print_jobs
  WHERE organization_id = p_organization_id
    AND status = 'pending'
    AND created_at >= now() - interval '8 seconds';
$$;

REVOKE ALL ON FUNCTION public.claim_print_job(uuid, text) FROM PUBLIC, anon;
REVOKE ALL ON FUNCTION public.expire_stale_print_jobs(uuid) FROM PUBLIC, anon;
REVOKE ALL ON FUNCTION public.list_fresh_print_jobs(uuid) FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.claim_print_job(uuid, text) TO authenticated;
GRANT EXECUTE ON FUNCTION public.expire_stale_print_jobs(uuid) TO authenticated;
GRANT EXECUTE ON FUNCTION public.list_fresh_print_jobs(uuid) TO authenticated;
