ALTER TABLE organization_tables ADD COLUMN IF NOT EXISTS tabs_ids uuid[] NOT NULL DEFAULT '{}';

CREATE INDEX IF NOT EXISTS idx_organization_tables_tabs_ids
  ON organization_tables USING gin (tabs_ids);

-- Dropped first: a function's result type can't be replaced.
DROP FUNCTION IF EXISTS public.assign_tabs_to_table_atomic(uuid, uuid[]);

-- Seats exactly these tabs at the table. Every function that moves tabs locks tables before tabs, and
-- each kind in the order of its ids: two devices wait for each other, never in a circle.
CREATE FUNCTION public.assign_tabs_to_table_atomic(p_table_id uuid, p_tab_ids uuid[])
RETURNS SETOF organization_tables
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  home uuid;
  arriving uuid[];
  changed_tables uuid[];
BEGIN
  SELECT t.organization_id INTO home FROM organization_tables t WHERE t.id = p_table_id;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'organization_tables row not found for p_table_id=%', p_table_id;
  END IF;

  -- Everyone but the service role is tested, above all a caller without a user.
  IF coalesce(auth.jwt() ->> 'role', '') <> 'service_role'
    AND NOT user_belongs_to_organization(auth.uid(), home)
  THEN
    RAISE EXCEPTION 'Not allowed to assign tabs to this table' USING ERRCODE = '42501';
  END IF;

  -- The whole floor: while this waits, a tab may move to a table that it was not known to sit at.
  PERFORM 1 FROM organization_tables t WHERE t.organization_id = home ORDER BY t.id
  FOR NO KEY UPDATE;
  PERFORM 1
  FROM tabs t
  WHERE t.organization_id = home AND (t.id = ANY (p_tab_ids) OR t.table_id = p_table_id)
  ORDER BY t.id
  FOR NO KEY UPDATE;

  SELECT
    coalesce(array_agg(t.id), '{}'),
    array_append(array_remove(array_agg(DISTINCT t.table_id), NULL), p_table_id)
  INTO arriving, changed_tables
  FROM tabs t
  WHERE t.id = ANY (p_tab_ids) AND t.organization_id = home;

  UPDATE tabs t SET table_id = NULL
  WHERE t.table_id = p_table_id AND t.id <> ALL (arriving);

  UPDATE tabs t SET table_id = p_table_id
  WHERE t.id = ANY (arriving) AND t.table_id IS DISTINCT FROM p_table_id;

  PERFORM list_tabs_at_table(changed.id) FROM unnest(changed_tables) AS changed (id);

  RETURN QUERY SELECT * FROM organization_tables t WHERE t.id = p_table_id;
END
$$;

REVOKE ALL ON FUNCTION public.assign_tabs_to_table_atomic(uuid, uuid[]) FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.assign_tabs_to_table_atomic(uuid, uuid[])
  TO authenticated, service_role;
