ALTER TABLE tab_item_deletions_history ADD COLUMN IF NOT EXISTS removed_amount numeric(12, 2);
ALTER TABLE tab_deletions_history
  ADD COLUMN IF NOT EXISTS tab_total numeric(12, 2),
  ADD COLUMN IF NOT EXISTS items_snapshot jsonb;

COMMENT ON COLUMN tab_item_deletions_history.removed_amount IS
  'Value of the units removed: unit_price * removed quantity after the line discount. Null on rows written before this column existed.';
COMMENT ON COLUMN tab_deletions_history.tab_total IS
  'Open-tab total at deletion (line discounts, tab discount, service charge, IVA). Tip is not included. Null on older rows.';
COMMENT ON COLUMN tab_deletions_history.items_snapshot IS
  'Line items and total breakdown captured before the tab was deleted. Null on older rows.';

CREATE OR REPLACE FUNCTION public.log_tab_item_history_change()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  goes_on tab_items := CASE TG_OP WHEN 'DELETE' THEN OLD ELSE NEW END;
  removed integer := OLD.quantity - CASE TG_OP WHEN 'DELETE' THEN 0 ELSE NEW.quantity END;
BEGIN
  -- It goes to another bill, or the whole tab is going and has a log row of its own.
  IF current_setting('app.skip_tab_item_history', true) = 'true' THEN
    RETURN goes_on;
  END IF;
  IF TG_OP = 'UPDATE' AND (removed <= 0) IS NOT FALSE THEN
    RETURN goes_on;
  END IF;

  INSERT INTO tab_item_deletions_history (
    organization_id, tab_id, tab_customer_name, product_id, product_name,
    removed_quantity, removed_amount, event_type, deleted_by
  )
  SELECT
    t.organization_id, t.id, t.customer_name, OLD.product_id, OLD.product_name,
    coalesce(removed, 0),
    round(coalesce(OLD.unit_price * removed * (1 - coalesce(OLD.discount, 0) / 100), 0), 2),
    CASE TG_OP WHEN 'DELETE' THEN 'item_deleted' ELSE 'quantity_reduced' END,
    auth.uid()
  FROM tabs t
  WHERE t.id = OLD.tab_id;

  RETURN goes_on;
END
$$;

CREATE OR REPLACE FUNCTION public.log_tab_deletion()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  restaurant organizations;
  lines jsonb;
  line_count integer;
  subtotal numeric;
  discountable numeric;
  discount_percent numeric := coalesce(OLD.discount, 0);
  discount_amount numeric := 0;
  base numeric;
  service numeric := 0;
  iva numeric := 0;
BEGIN
  PERFORM set_config('app.skip_tab_item_history', 'true', true);

  SELECT * INTO restaurant FROM organizations o WHERE o.id = OLD.organization_id;

  SELECT
    count(*),
    coalesce(sum(line.total), 0),
    coalesce(sum(line.total) FILTER (WHERE line.discount <= 0), 0),
    coalesce(
      jsonb_agg(
        jsonb_build_object(
          'productName', line.product_name,
          'quantity', line.quantity,
          'unitPrice', line.unit_price,
          'discount', line.discount,
          'lineTotal', round(line.total, 2)
        )
        ORDER BY line.created_at, line.id
      ),
      '[]'
    )
  INTO line_count, subtotal, discountable, lines
  FROM (
    SELECT
      i.id, i.created_at, i.product_name, i.quantity, i.unit_price,
      coalesce(i.discount, 0) AS discount,
      coalesce(i.unit_price * i.quantity * (1 - coalesce(i.discount, 0) / 100), 0) AS total
    FROM tab_items i
    WHERE i.tab_id = OLD.id
  ) line;

  -- Lines with a discount of their own take no part in the tab's.
  IF discount_percent > 0 THEN
    discount_amount := discountable * discount_percent / 100;
  END IF;
  base := subtotal - discount_amount;

  IF lower(restaurant.settings #>> '{serviceCharge,enabled}') IN ('true', 't', '1')
    AND restaurant.service_charge_rate > 0
    AND NOT OLD.service_charge_disabled
  THEN
    service := base * restaurant.service_charge_rate / 100;
  END IF;
  IF lower(restaurant.settings #>> '{iva,enabled}') IN ('true', 't', '1')
    AND restaurant.iva_rate > 0
    AND OLD.iva_disabled IS NOT TRUE
  THEN
    iva := base * restaurant.iva_rate / 100;
  END IF;

  INSERT INTO tab_deletions_history (
    organization_id, tab_id, tab_customer_name, items_count, tab_total, items_snapshot, deleted_by
  )
  VALUES (
    OLD.organization_id, OLD.id, OLD.customer_name, line_count, base + service + iva,
    jsonb_build_object(
      'subtotal', round(subtotal, 2),
      'discountPercent', discount_percent,
      'discountAmount', round(discount_amount, 2),
      'serviceCharge', round(service, 2),
      'iva', round(iva, 2),
      'total', round(base + service + iva, 2),
      'items', lines
    ),
    auth.uid()
  );
  RETURN OLD;
END
$$;

REVOKE ALL ON FUNCTION public.log_tab_item_history_change() FROM PUBLIC, anon, authenticated;
REVOKE ALL ON FUNCTION public.log_tab_deletion() FROM PUBLIC, anon, authenticated;

DROP TRIGGER IF EXISTS trg_tab_item_history_changes ON tab_items;
CREATE TRIGGER trg_tab_item_history_changes
  BEFORE UPDATE OF quantity OR DELETE ON tab_items
  FOR EACH ROW EXECUTE FUNCTION log_tab_item_history_change();

DROP TRIGGER IF EXISTS trg_tab_deletions_history ON tabs;
CREATE TRIGGER trg_tab_deletions_history
  BEFORE DELETE ON tabs
  FOR EACH ROW EXECUTE FUNCTION log_tab_deletion();

CREATE OR REPLACE FUNCTION public.delete_tab_with_audit(p_tab_id uuid)
RETURNS void
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  home uuid;
BEGIN
  SELECT t.organization_id INTO home FROM tabs t WHERE t.id = p_tab_id;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Tab not found';
  END IF;
  IF NOT user_belongs_to_organization(auth.uid(), home) THEN
    RAISE EXCEPTION 'Not allowed to delete this tab';
  END IF;

  DELETE FROM tabs t WHERE t.id = p_tab_id;
END
$$;

REVOKE ALL ON FUNCTION public.delete_tab_with_audit(uuid) FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.delete_tab_with_audit(uuid) TO authenticated, service_role;
