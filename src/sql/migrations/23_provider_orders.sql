CREATE TABLE IF NOT EXISTS provider_orders (
  id uuid PRIMARY KEY,
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  invoice_clave varchar(255) NOT NULL,
  provider_name varchar(255),
  provider_tax_id varchar(64),
  total numeric,
  xml text NOT NULL,
  retrieved_at timestamptz,
  synced_at timestamptz DEFAULT now()
);

CREATE INDEX IF NOT EXISTS provider_orders_organization_idx ON provider_orders (organization_id);

ALTER TABLE provider_orders ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS provider_orders_policy ON provider_orders;
CREATE POLICY provider_orders_policy ON provider_orders
  FOR ALL TO authenticated, service_role
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
