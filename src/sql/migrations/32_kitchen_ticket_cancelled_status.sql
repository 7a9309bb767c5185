ALTER TABLE kitchen_tickets ADD COLUMN IF NOT EXISTS cancelled_at timestamptz;

ALTER TABLE kitchen_tickets DROP CONSTRAINT IF EXISTS kitchen_tickets_status_check;
ALTER TABLE kitchen_tickets ADD CONSTRAINT kitchen_tickets_status_check
  CHECK (status IN ('pending', 'preparing', 'ready', 'delivered', 'cancelled'));

DROP INDEX IF EXISTS idx_kitchen_tickets_org_active;
CREATE INDEX idx_kitchen_tickets_org_active
  ON kitchen_tickets (organization_id, created_at)
  WHERE delivered_at IS NULL AND cancelled_at IS NULL;
