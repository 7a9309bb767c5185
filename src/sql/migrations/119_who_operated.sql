-- PIN users work under the sign-in of the member on the tablet. The device names them with what it
-- sends; the logs keep the name next to that member.
CREATE OR REPLACE FUNCTION public.note_operator()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
BEGIN
  NEW.operator_name := (
    SELECT u.username FROM simple_users u
    WHERE u.organization_id = NEW.organization_id
      AND u.id::text = nullif(current_setting('request.headers', true), '')::json ->> 'x-operator'
  );
  RETURN NEW;
END
$$;

REVOKE ALL ON FUNCTION public.note_operator() FROM PUBLIC, anon, authenticated;

-- A withdrawal that was deleted, or rewritten, as it was before.
CREATE TABLE IF NOT EXISTS cash_withdrawal_deletions_history (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  amount decimal(10, 2) NOT NULL,
  justification text NOT NULL,
  withdrawn_by uuid REFERENCES auth.users (id) ON DELETE SET NULL,
  withdrawn_at timestamptz,
  deleted_by uuid REFERENCES auth.users (id) ON DELETE SET NULL,
  deleted_at timestamptz NOT NULL DEFAULT now()
);

-- The PIN user who had taken the money; operator_name, below, is who deleted it.
ALTER TABLE cash_withdrawal_deletions_history
  ADD COLUMN IF NOT EXISTS withdrawn_by_name varchar(255);

CREATE INDEX IF NOT EXISTS idx_cash_withdrawal_deletions_org_deleted_at
  ON cash_withdrawal_deletions_history (organization_id, deleted_at DESC);

ALTER TABLE cash_withdrawal_deletions_history ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS cash_withdrawal_deletions_history_select_admin
  ON cash_withdrawal_deletions_history;
CREATE POLICY cash_withdrawal_deletions_history_select_admin ON cash_withdrawal_deletions_history
  FOR SELECT TO authenticated
  USING (user_is_organization_admin((SELECT auth.uid()), organization_id));

CREATE OR REPLACE FUNCTION public.log_cash_withdrawal_deletion()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
BEGIN
  INSERT INTO cash_withdrawal_deletions_history (
    organization_id, amount, justification, withdrawn_by, withdrawn_by_name, withdrawn_at, deleted_by
  )
  SELECT o.id, OLD.amount, OLD.justification, OLD.withdrawn_by, OLD.operator_name, OLD.withdrawn_at,
    auth.uid()
  -- Gone when the withdrawal goes with its organization.
  FROM organizations o
  WHERE o.id = OLD.organization_id;
  RETURN NULL;
END
$$;

REVOKE ALL ON FUNCTION public.log_cash_withdrawal_deletion() FROM PUBLIC, anon, authenticated;

DROP TRIGGER IF EXISTS log_deletion ON cash_withdrawals;
CREATE TRIGGER log_deletion
  AFTER DELETE ON cash_withdrawals
  FOR EACH ROW EXECUTE FUNCTION log_cash_withdrawal_deletion();
DROP TRIGGER IF EXISTS log_rewriting ON cash_withdrawals;
CREATE TRIGGER log_rewriting
  AFTER UPDATE ON cash_withdrawals
  FOR EACH ROW
  WHEN (
    (OLD.amount, OLD.justification, OLD.organization_id, OLD.date)
      IS DISTINCT FROM (NEW.amount, NEW.justification, NEW.organization_id, NEW.date)
  )
  EXECUTE FUNCTION log_cash_withdrawal_deletion();

DO $$
DECLARE
  log text;
BEGIN
  FOREACH log IN ARRAY ARRAY[
    'discount_application_history', 'tab_item_deletions_history', 'tab_deletions_history',
    'cash_withdrawal_deletions_history', 'cash_withdrawals'
  ] LOOP
    EXECUTE format('ALTER TABLE %I ADD COLUMN IF NOT EXISTS operator_name varchar(255)', log);
    EXECUTE format('DROP TRIGGER IF EXISTS note_operator ON %I', log);
    EXECUTE format(
      'CREATE TRIGGER note_operator BEFORE INSERT ON %I
         FOR EACH ROW EXECUTE FUNCTION note_operator()', log
    );
  END LOOP;
END
$$;
