ALTER TABLE tabs ADD COLUMN IF NOT EXISTS is_takeaway boolean NOT NULL DEFAULT false;

COMMENT ON COLUMN tabs.is_takeaway IS
  'True when every item on the tab is to go. Set from the tab actions menu.';
