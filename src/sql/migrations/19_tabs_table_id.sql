ALTER TABLE tabs ADD COLUMN IF NOT EXISTS table_id uuid;

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'tabs_table_id_fkey' AND conrelid = 'public.tabs'::regclass
  ) THEN
    ALTER TABLE tabs ADD CONSTRAINT tabs_table_id_fkey
      FOREIGN KEY (table_id) REFERENCES organization_tables (id) ON DELETE SET NULL;
  END IF;
END
$$;

CREATE INDEX IF NOT EXISTS idx_tabs_table_id ON tabs (table_id);
CREATE INDEX IF NOT EXISTS idx_tabs_open_table
  ON tabs (table_id, created_at) WHERE is_open AND table_id IS NOT NULL;

-- Makes a floor table list exactly the open tabs that sit at it. A tab may have changed its table while
-- it was waited for, so the table is locked first, and its tabs are looked up afterwards.
CREATE OR REPLACE FUNCTION public.list_tabs_at_table(p_table_id uuid)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  PERFORM FROM organization_tables o WHERE o.id = p_table_id FOR NO KEY UPDATE;
  UPDATE organization_tables o
  SET tabs_ids = seated.ids, assigned_tab_id = seated.only_id
  FROM (
    SELECT ids, CASE WHEN cardinality(ids) = 1 THEN ids[1] END AS only_id
    FROM (
      SELECT ARRAY(
        SELECT t.id FROM tabs t
        WHERE t.table_id = p_table_id AND t.is_open
        ORDER BY t.created_at, t.id
      ) AS ids
    ) open
  ) seated
  WHERE o.id = p_table_id
    AND (o.tabs_ids, o.assigned_tab_id) IS DISTINCT FROM (seated.ids, seated.only_id);
END
$$;

REVOKE ALL ON FUNCTION public.list_tabs_at_table(uuid)
  FROM PUBLIC, anon, authenticated, service_role;

-- A table used to name its one tab. First the tabs learn their table, then the tables list their tabs:
-- the other way round would forget who sat where.
UPDATE tabs
SET table_id = t.id
FROM organization_tables t
WHERE tabs.table_id IS NULL AND t.assigned_tab_id = tabs.id
  AND t.organization_id = tabs.organization_id;

SELECT list_tabs_at_table(id) FROM organization_tables;
