CREATE TABLE IF NOT EXISTS tab_item_deletions_history (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  tab_id uuid REFERENCES tabs (id) ON DELETE SET NULL,
  tab_customer_name varchar(255),
  product_id uuid REFERENCES products (id) ON DELETE SET NULL,
  product_name varchar(255) NOT NULL,
  removed_quantity integer NOT NULL,
  event_type varchar(30) NOT NULL DEFAULT 'item_deleted'
    CONSTRAINT tab_item_deletions_history_event_type_check
    CHECK (event_type IN ('item_deleted', 'quantity_reduced')),
  deleted_by uuid REFERENCES auth.users (id) ON DELETE SET NULL,
  deleted_at timestamptz NOT NULL DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_tab_item_deletions_org_deleted_at
  ON tab_item_deletions_history (organization_id, deleted_at DESC);
CREATE INDEX IF NOT EXISTS idx_tab_item_deletions_tab_deleted_at
  ON tab_item_deletions_history (tab_id, deleted_at DESC);

-- Read by whom 28_logs_tab_deletions_and_cleanup says, written by 49_log_deletion_amounts.
ALTER TABLE tab_item_deletions_history ENABLE ROW LEVEL SECURITY;

DROP TRIGGER IF EXISTS trg_tab_item_deletions_history ON tab_items;
DROP TRIGGER IF EXISTS trg_tab_item_quantity_reduction_history ON tab_items;
