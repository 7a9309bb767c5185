-- Records how an order from outside was paid, closes it and marks it completed: all of it, or nothing.
-- Asked for again with the same sale, because the answer was lost, it gives it again. Another register is
-- refused: each would issue a document for the one sale.
CREATE OR REPLACE FUNCTION public.complete_external_order(
  p_organization_id uuid, p_sale jsonb, p_paid jsonb DEFAULT NULL
)
RETURNS jsonb
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  asked sales := jsonb_populate_record(NULL::sales, p_sale);
  status text;
  result jsonb;
BEGIN
  PERFORM require_membership(p_organization_id);
  PERFORM lock_tabs(ARRAY[asked.tab_id]);
  SELECT t.external_order_status INTO status FROM tabs t
  WHERE t.id = asked.tab_id AND t.organization_id = p_organization_id
    AND t.source_type = 'external';

  IF status = 'completed' THEN
    SELECT to_jsonb(s) INTO result FROM sales s
    WHERE s.tab_id = asked.tab_id AND s.id = asked.id;
    IF FOUND THEN
      RETURN result;
    END IF;
  END IF;
  IF status IS NULL OR status NOT IN ('accepted', 'preparing', 'ready') THEN
    RAISE EXCEPTION 'invalid_status_transition' USING ERRCODE = 'PT409';
  END IF;

  result := record_sale(p_organization_id, p_sale, true, p_paid);
  UPDATE tabs SET external_order_status = 'completed' WHERE id = asked.tab_id;
  RETURN result;
END
$$;

REVOKE ALL ON FUNCTION public.complete_external_order(uuid, jsonb, jsonb) FROM PUBLIC, anon, service_role;
GRANT EXECUTE ON FUNCTION public.complete_external_order(uuid, jsonb, jsonb) TO authenticated;
