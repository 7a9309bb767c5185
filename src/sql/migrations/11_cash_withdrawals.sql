CREATE TABLE IF NOT EXISTS cash_withdrawals (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  amount decimal(10, 2) NOT NULL CHECK (amount > 0),
  justification text NOT NULL,
  withdrawn_by uuid REFERENCES auth.users (id),
  withdrawn_at timestamptz DEFAULT now(),
  date date NOT NULL,
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  created_at timestamptz DEFAULT now(),
  updated_at timestamptz DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_cash_withdrawals_withdrawn_at
  ON cash_withdrawals (organization_id, withdrawn_at DESC);

ALTER TABLE cash_withdrawals ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS cash_withdrawal_service_role_policy ON cash_withdrawals;
DROP POLICY IF EXISTS cash_withdrawal_policy ON cash_withdrawals;
CREATE POLICY cash_withdrawal_policy ON cash_withdrawals
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));
