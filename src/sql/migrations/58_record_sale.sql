-- Records how a tab was paid, and closes it. The first sale of a tab stands: another one is refused with
-- the id of the first in its details, so that the cashier learns which payment was not recorded.
CREATE OR REPLACE FUNCTION public.record_sale(
  p_organization_id uuid, p_sale jsonb, p_closes_tab boolean
)
RETURNS jsonb
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  sale sales := jsonb_populate_record(NULL::sales, p_sale);
  result jsonb := begin_register_write(p_organization_id, 'record sale', sale.id);
  first_sale_id uuid;
BEGIN
  IF result IS NOT NULL THEN
    RETURN result;
  END IF;
  PERFORM lock_tabs(ARRAY[sale.tab_id]);
  SELECT s.id INTO first_sale_id FROM sales s WHERE s.tab_id = sale.tab_id;
  IF FOUND THEN
    RAISE EXCEPTION 'This tab already has a sale'
      USING ERRCODE = 'unique_violation', DETAIL = first_sale_id;
  END IF;
  -- Closed elsewhere but never paid: its lines are what this money was for.
  PERFORM FROM tabs t
  WHERE t.id = sale.tab_id
    AND t.organization_id = p_organization_id
    AND (t.is_open OR EXISTS (SELECT FROM tab_items i WHERE i.tab_id = t.id));
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Tab is no longer open' USING ERRCODE = 'PT410';
  END IF;

  INSERT INTO sales (
    id, tab_id, organization_id, customer_name, subtotal, discount, service_charge,
    service_charge_rate, iva, iva_rate, tip, total, payment_methods, sinpe_photo_url,
    card_last_four_digits, sold_by, sold_by_simple_user_id, sale_date
  ) VALUES (
    sale.id, sale.tab_id, p_organization_id, sale.customer_name, sale.subtotal,
    coalesce(sale.discount, 0), coalesce(sale.service_charge, 0),
    coalesce(sale.service_charge_rate, 0), coalesce(sale.iva, 0), coalesce(sale.iva_rate, 0),
    coalesce(sale.tip, 0), sale.total, coalesce(sale.payment_methods, '[]'), sale.sinpe_photo_url,
    sale.card_last_four_digits, sale.sold_by,
    -- Deleted since: the money counts all the same.
    (SELECT u.id FROM simple_users u WHERE u.id = sale.sold_by_simple_user_id),
    coalesce(sale.sale_date, now())
  )
  RETURNING * INTO sale;

  IF p_closes_tab THEN
    PERFORM end_tab(sale.tab_id);
  END IF;
  RETURN finish_register_write(p_organization_id, 'record sale', sale.id, to_jsonb(sale));
END
$$;

REVOKE ALL ON FUNCTION public.record_sale(uuid, jsonb, boolean) FROM PUBLIC, anon, service_role;
GRANT EXECUTE ON FUNCTION public.record_sale(uuid, jsonb, boolean) TO authenticated;
