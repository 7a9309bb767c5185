CREATE TABLE IF NOT EXISTS accepted_orders_history (
  order_id varchar(255) PRIMARY KEY,
  provider_name varchar(255) NOT NULL,
  items json DEFAULT '[]',
  total_items integer NOT NULL,
  order_imported_by uuid REFERENCES auth.users (id),
  imported_at timestamptz DEFAULT now(),
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE
);

CREATE INDEX IF NOT EXISTS idx_accepted_orders_imported_at
  ON accepted_orders_history (organization_id, imported_at DESC);

ALTER TABLE accepted_orders_history ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS accepted_orders_history_policy ON accepted_orders_history;
CREATE POLICY accepted_orders_history_policy ON accepted_orders_history
  FOR ALL TO authenticated, service_role
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
