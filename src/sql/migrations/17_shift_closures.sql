CREATE TABLE IF NOT EXISTS shift_closures (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  date date NOT NULL,
  start_time timestamptz NOT NULL,
  end_time timestamptz NOT NULL,
  expected_cash decimal(10, 2) DEFAULT 0,
  actual_cash decimal(10, 2) DEFAULT 0,
  cash_difference decimal(10, 2) GENERATED ALWAYS AS (actual_cash - expected_cash) STORED,
  expected_card decimal(10, 2) DEFAULT 0,
  actual_card decimal(10, 2) DEFAULT 0,
  card_difference decimal(10, 2) GENERATED ALWAYS AS (actual_card - expected_card) STORED,
  notes text,
  closed_by uuid REFERENCES auth.users (id),
  closed_by_name varchar(255),
  closed_at timestamptz DEFAULT now(),
  balanced_at timestamptz,
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  cash_balance_id uuid REFERENCES cash_balances (id) ON DELETE SET NULL
);

ALTER TABLE shift_closures ADD COLUMN IF NOT EXISTS starting_cash decimal(10, 2) DEFAULT 0;

CREATE INDEX IF NOT EXISTS idx_shift_closures_org_date ON shift_closures (organization_id, date);
CREATE INDEX IF NOT EXISTS idx_shift_closures_cash_balance
  ON shift_closures (cash_balance_id) WHERE cash_balance_id IS NOT NULL;

ALTER TABLE shift_closures ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS shift_closure_policy ON shift_closures;
CREATE POLICY shift_closure_policy ON shift_closures
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
