-- Writes that the register has done. One that is repeated, because its answer was lost, finds its
-- first result here and changes nothing. Only the functions of the register read and write it.
CREATE TABLE IF NOT EXISTS register_writes (
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  kind text NOT NULL,
  id uuid NOT NULL,
  result jsonb,
  created_at timestamptz NOT NULL DEFAULT now(),
  PRIMARY KEY (organization_id, kind, id)
);

CREATE INDEX IF NOT EXISTS idx_register_writes_created_at ON register_writes (created_at);

ALTER TABLE register_writes ENABLE ROW LEVEL SECURITY;

-- The first result of a write, or null when it is new. A repetition that arrives while the first
-- attempt still runs waits here for its end.
CREATE OR REPLACE FUNCTION public.begin_register_write(
  p_organization_id uuid, p_kind text, p_id uuid
)
RETURNS jsonb
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  PERFORM require_membership(p_organization_id);

  INSERT INTO register_writes (organization_id, kind, id)
  VALUES (p_organization_id, p_kind, p_id)
  ON CONFLICT DO NOTHING;
  IF NOT FOUND THEN
    RETURN (
      SELECT w.result FROM register_writes w
      WHERE w.organization_id = p_organization_id AND w.kind = p_kind AND w.id = p_id
    );
  END IF;

  -- A tablet may lie in a drawer for weeks before it repeats a write.
  DELETE FROM register_writes w
  WHERE (w.organization_id, w.kind, w.id) IN (
    SELECT o.organization_id, o.kind, o.id FROM register_writes o
    WHERE o.created_at < now() - interval '90 days'
    LIMIT 50
    FOR UPDATE SKIP LOCKED
  );
  RETURN NULL;
END
$$;

CREATE OR REPLACE FUNCTION public.finish_register_write(
  p_organization_id uuid, p_kind text, p_id uuid, p_result jsonb
)
RETURNS jsonb
LANGUAGE sql SET search_path = public, pg_temp
AS $$
  UPDATE register_writes SET result = p_result
  WHERE organization_id = p_organization_id AND kind = p_kind AND id = p_id
  RETURNING result;
$$;

CREATE OR REPLACE FUNCTION public.require_membership(p_organization_id uuid)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  IF p_organization_id IS NULL
    OR NOT user_belongs_to_organization(auth.uid(), p_organization_id)
  THEN
    RAISE EXCEPTION 'Not a member of this organization' USING ERRCODE = '42501';
  END IF;
END
$$;

-- These trust their caller: only functions that run with their owner's rights may use them.
REVOKE ALL ON FUNCTION
  public.begin_register_write(uuid, text, uuid),
  public.finish_register_write(uuid, text, uuid, jsonb),
  public.require_membership(uuid)
FROM PUBLIC, anon, authenticated, service_role;
