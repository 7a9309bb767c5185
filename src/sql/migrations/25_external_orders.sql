ALTER TABLE tabs
  ADD COLUMN IF NOT EXISTS source_type varchar(20) NOT NULL DEFAULT 'pos',
  ADD COLUMN IF NOT EXISTS external_order_status varchar(20),
  ADD COLUMN IF NOT EXISTS external_order_id varchar(255),
  ADD COLUMN IF NOT EXISTS external_metadata jsonb DEFAULT '{}';

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'tabs_source_type_check' AND conrelid = 'public.tabs'::regclass
  ) THEN
    ALTER TABLE tabs ADD CONSTRAINT tabs_source_type_check
      CHECK (source_type IN ('pos', 'external'));
  END IF;
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'tabs_external_order_status_check' AND conrelid = 'public.tabs'::regclass
  ) THEN
    ALTER TABLE tabs ADD CONSTRAINT tabs_external_order_status_check
      CHECK (
        external_order_status IN
          ('pending', 'accepted', 'preparing', 'ready', 'completed', 'cancelled')
      );
  END IF;
END
$$;

CREATE INDEX IF NOT EXISTS idx_tabs_source_type ON tabs (source_type)
  WHERE source_type = 'external';
CREATE INDEX IF NOT EXISTS idx_tabs_external_order_id ON tabs (external_order_id)
  WHERE external_order_id IS NOT NULL;
CREATE UNIQUE INDEX IF NOT EXISTS idx_tabs_unique_external_order
  ON tabs (organization_id, external_order_id) WHERE external_order_id IS NOT NULL;

INSERT INTO payment_methods (name, icon, is_active, organization_id, default_payment_method_id)
SELECT 'Pedido externo', 'package', true, o.id, 7
FROM organizations o
WHERE NOT EXISTS (
  SELECT 1 FROM payment_methods p
  WHERE p.organization_id = o.id AND p.default_payment_method_id = 7
);
