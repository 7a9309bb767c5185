CREATE TABLE IF NOT EXISTS cash_balances (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  date date NOT NULL,
  expected_cash decimal(10, 2) DEFAULT 0,
  actual_cash decimal(10, 2) DEFAULT 0,
  cash_difference decimal(10, 2) GENERATED ALWAYS AS (actual_cash - expected_cash) STORED,
  expected_card decimal(10, 2) DEFAULT 0,
  actual_card decimal(10, 2) DEFAULT 0,
  card_difference decimal(10, 2) GENERATED ALWAYS AS (actual_card - expected_card) STORED,
  notes text,
  balanced_by uuid REFERENCES auth.users (id),
  balanced_at timestamptz DEFAULT now(),
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE
);

CREATE INDEX IF NOT EXISTS idx_cash_balances_date ON cash_balances (organization_id, date DESC);

ALTER TABLE cash_balances ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS cash_balance_service_role_policy ON cash_balances;
DROP POLICY IF EXISTS cash_balance_policy ON cash_balances;
CREATE POLICY cash_balance_policy ON cash_balances
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
