CREATE TABLE IF NOT EXISTS cash_day_openings (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid REFERENCES organizations (id) ON DELETE CASCADE,
  previous_cash_balance_id uuid REFERENCES cash_balances (id) ON DELETE CASCADE,
  expected_cash decimal(10, 2) NOT NULL DEFAULT 0,
  counted_cash decimal(10, 2) NOT NULL DEFAULT 0,
  cash_difference decimal(10, 2) GENERATED ALWAYS AS (counted_cash - expected_cash) STORED,
  notes text,
  opened_by uuid REFERENCES auth.users (id),
  opened_by_name varchar(255),
  opened_at timestamptz DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_cash_day_openings_org_opened
  ON cash_day_openings (organization_id, opened_at DESC);
-- A day is opened once. Nulls never clash, so the first day of all needs an id to stand for "none".
CREATE UNIQUE INDEX IF NOT EXISTS uq_cash_day_openings_org_previous_close
  ON cash_day_openings (
    organization_id,
    coalesce(previous_cash_balance_id, '00000000-0000-0000-0000-000000000000'::uuid)
  );

ALTER TABLE cash_day_openings ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS cash_day_opening_policy ON cash_day_openings;
CREATE POLICY cash_day_opening_policy ON cash_day_openings
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

-- With its owner's rights: nobody else deletes openings.
CREATE OR REPLACE FUNCTION public.purge_old_cash_day_openings()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
BEGIN
  DELETE FROM cash_day_openings o
  WHERE o.organization_id = NEW.organization_id AND o.opened_at < now() - interval '2 days';
  RETURN NULL;
END
$$;

REVOKE ALL ON FUNCTION public.purge_old_cash_day_openings() FROM PUBLIC, anon, authenticated;

DROP TRIGGER IF EXISTS trg_purge_old_cash_day_openings ON cash_day_openings;
CREATE TRIGGER trg_purge_old_cash_day_openings
  AFTER INSERT ON cash_day_openings
  FOR EACH ROW EXECUTE FUNCTION purge_old_cash_day_openings();
