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

-- A table used to name its one tab. First the tabs learn their table, then the tables list their tabs:
-- the other way round would forget who sat where.
UPDATE tabs
SET table_id = t.id
FROM organization_tables t
WHERE tabs.table_id IS NULL AND t.assigned_tab_id = tabs.id;

UPDATE organization_tables t
SET
  tabs_ids = seated.ids,
  assigned_tab_id = CASE WHEN cardinality(seated.ids) = 1 THEN seated.ids[1] END
FROM (
  SELECT
    tables.id,
    ARRAY(
      SELECT tabs.id FROM tabs
      WHERE tabs.table_id = tables.id AND tabs.is_open
      ORDER BY tabs.created_at, tabs.id
    ) AS ids
  FROM organization_tables tables
) seated
WHERE t.id = seated.id
  AND (t.tabs_ids, t.assigned_tab_id) IS DISTINCT FROM
    (seated.ids, CASE WHEN cardinality(seated.ids) = 1 THEN seated.ids[1] END);
