CREATE TABLE IF NOT EXISTS kitchen_tickets (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  tab_id uuid NOT NULL REFERENCES tabs (id) ON DELETE CASCADE,
  status varchar(20) NOT NULL DEFAULT 'pending',
  created_at timestamptz NOT NULL DEFAULT now(),
  started_at timestamptz,
  ready_at timestamptz,
  delivered_at timestamptz,
  updated_at timestamptz NOT NULL DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_kitchen_tickets_tab_id ON kitchen_tickets (tab_id);

ALTER TABLE kitchen_tickets REPLICA IDENTITY FULL;
ALTER TABLE kitchen_tickets ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS kitchen_tickets_policy ON kitchen_tickets;
CREATE POLICY kitchen_tickets_policy ON kitchen_tickets
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

-- Copies of the lines as they were sent: the kitchen cooks what its ticket said.
CREATE TABLE IF NOT EXISTS kitchen_ticket_items (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  kitchen_ticket_id uuid NOT NULL REFERENCES kitchen_tickets (id) ON DELETE CASCADE,
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  tab_item_id uuid REFERENCES tab_items (id) ON DELETE SET NULL,
  product_id uuid REFERENCES products (id) ON DELETE SET NULL,
  product_name varchar(255) NOT NULL,
  quantity integer NOT NULL,
  cancelled_quantity integer NOT NULL DEFAULT 0,
  notes text,
  parent_kitchen_ticket_item_id uuid REFERENCES kitchen_ticket_items (id) ON DELETE CASCADE,
  status varchar(20) NOT NULL DEFAULT 'pending'
    CONSTRAINT kitchen_ticket_items_status_check
    CHECK (status IN ('pending', 'preparing', 'ready', 'delivered')),
  started_at timestamptz,
  ready_at timestamptz,
  delivered_at timestamptz,
  created_at timestamptz NOT NULL DEFAULT now(),
  CONSTRAINT kitchen_ticket_items_cancelled_quantity_check
    CHECK (cancelled_quantity BETWEEN 0 AND quantity)
);

CREATE INDEX IF NOT EXISTS idx_kitchen_ticket_items_ticket_id
  ON kitchen_ticket_items (kitchen_ticket_id);
CREATE INDEX IF NOT EXISTS idx_kitchen_ticket_items_parent
  ON kitchen_ticket_items (parent_kitchen_ticket_item_id)
  WHERE parent_kitchen_ticket_item_id IS NOT NULL;
CREATE INDEX IF NOT EXISTS idx_kitchen_ticket_items_status
  ON kitchen_ticket_items (kitchen_ticket_id, status);
CREATE INDEX IF NOT EXISTS idx_kitchen_ticket_items_tab_item
  ON kitchen_ticket_items (tab_item_id) WHERE parent_kitchen_ticket_item_id IS NULL;
-- Deleting a tab line or a product looks for every item that names it, which no partial index serves.
CREATE INDEX IF NOT EXISTS idx_kitchen_ticket_items_any_tab_item
  ON kitchen_ticket_items (tab_item_id);
CREATE INDEX IF NOT EXISTS idx_kitchen_ticket_items_product ON kitchen_ticket_items (product_id);

ALTER TABLE kitchen_ticket_items REPLICA IDENTITY FULL;
ALTER TABLE kitchen_ticket_items ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS kitchen_ticket_items_policy ON kitchen_ticket_items;
CREATE POLICY kitchen_ticket_items_policy ON kitchen_ticket_items
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_publication_tables
    WHERE pubname = 'supabase_realtime' AND schemaname = 'public' AND tablename = 'kitchen_tickets'
  ) THEN
    ALTER PUBLICATION supabase_realtime ADD TABLE public.kitchen_tickets;
  END IF;
  IF NOT EXISTS (
    SELECT 1 FROM pg_publication_tables
    WHERE pubname = 'supabase_realtime' AND schemaname = 'public'
      AND tablename = 'kitchen_ticket_items'
  ) THEN
    ALTER PUBLICATION supabase_realtime ADD TABLE public.kitchen_ticket_items;
  END IF;
END
$$;
