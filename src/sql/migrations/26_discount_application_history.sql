CREATE TABLE IF NOT EXISTS discount_application_history (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  tab_id uuid REFERENCES tabs (id) ON DELETE SET NULL,
  tab_item_id uuid REFERENCES tab_items (id) ON DELETE SET NULL,
  tab_customer_name varchar(255),
  product_name varchar(255),
  discount_percent decimal(5, 2) NOT NULL,
  discount_amount decimal(10, 2) NOT NULL DEFAULT 0,
  applied_by uuid REFERENCES auth.users (id) ON DELETE SET NULL,
  applied_at timestamptz NOT NULL DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_discount_history_org_applied_at
  ON discount_application_history (organization_id, applied_at DESC);
CREATE INDEX IF NOT EXISTS idx_discount_history_tab_applied_at
  ON discount_application_history (tab_id, applied_at DESC);
-- Deleting a line looks for the discounts that name it.
CREATE INDEX IF NOT EXISTS idx_discount_history_tab_item
  ON discount_application_history (tab_item_id);

-- Who may read it is decided in 28_logs_tab_deletions_and_cleanup; until then, nobody.
ALTER TABLE discount_application_history ENABLE ROW LEVEL SECURITY;

CREATE OR REPLACE FUNCTION public.log_tab_discount_change()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  subtotal numeric;
BEGIN
  IF NEW.discount IS NULL
    OR (TG_OP = 'INSERT' AND NEW.discount = 0)
    OR (TG_OP = 'UPDATE' AND NEW.discount IS NOT DISTINCT FROM OLD.discount)
  THEN
    RETURN NEW;
  END IF;

  SELECT coalesce(sum(i.unit_price * i.quantity * (1 - coalesce(i.discount, 0) / 100)), 0)
  INTO subtotal
  FROM tab_items i
  WHERE i.tab_id = NEW.id;

  INSERT INTO discount_application_history
    (organization_id, tab_id, tab_customer_name, discount_percent, discount_amount, applied_by)
  VALUES (
    NEW.organization_id, NEW.id, NEW.customer_name,
    NEW.discount, round(subtotal * NEW.discount / 100, 2), auth.uid()
  );
  RETURN NEW;
END
$$;

CREATE OR REPLACE FUNCTION public.log_tab_item_discount_change()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
BEGIN
  IF NEW.discount IS NULL
    OR (TG_OP = 'INSERT' AND NEW.discount = 0)
    OR (TG_OP = 'UPDATE' AND NEW.discount IS NOT DISTINCT FROM OLD.discount)
  THEN
    RETURN NEW;
  END IF;

  INSERT INTO discount_application_history (
    organization_id, tab_id, tab_item_id, tab_customer_name, product_name,
    discount_percent, discount_amount, applied_by
  )
  SELECT
    t.organization_id, t.id, NEW.id, t.customer_name, NEW.product_name,
    NEW.discount, round(NEW.unit_price * NEW.quantity * NEW.discount / 100, 2), auth.uid()
  FROM tabs t
  WHERE t.id = NEW.tab_id;
  RETURN NEW;
END
$$;

REVOKE ALL ON FUNCTION public.log_tab_discount_change() FROM PUBLIC, anon, authenticated;
REVOKE ALL ON FUNCTION public.log_tab_item_discount_change() FROM PUBLIC, anon, authenticated;

DROP TRIGGER IF EXISTS trg_tab_discount_history ON tabs;
CREATE TRIGGER trg_tab_discount_history
  AFTER INSERT OR UPDATE OF discount ON tabs
  FOR EACH ROW EXECUTE FUNCTION log_tab_discount_change();

DROP TRIGGER IF EXISTS trg_tab_item_discount_history ON tab_items;
CREATE TRIGGER trg_tab_item_discount_history
  AFTER INSERT OR UPDATE OF discount ON tab_items
  FOR EACH ROW EXECUTE FUNCTION log_tab_item_discount_change();
