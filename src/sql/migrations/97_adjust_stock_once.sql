-- A correction whose answer got lost is sent again, and counts only once. Gives the new stock.
CREATE OR REPLACE FUNCTION public.adjust_stock_once(
  p_write_id uuid, p_item_type text, p_item_id uuid, p_amount numeric
)
RETURNS numeric
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  organization uuid := CASE p_item_type
    WHEN 'product' THEN (SELECT organization_id FROM products WHERE id = p_item_id)
    ELSE (SELECT organization_id FROM ingredients WHERE id = p_item_id)
  END;
  -- It lets members only go on.
  result jsonb := begin_register_write(organization, 'adjust stock', p_write_id);
BEGIN
  IF result IS NULL THEN
    result := finish_register_write(organization, 'adjust stock', p_write_id, to_jsonb(
      CASE p_item_type
        WHEN 'product' THEN add_product_stock(p_item_id, p_amount)
        ELSE add_ingredient_stock(p_item_id, p_amount)
      END
    ));
  END IF;
  RETURN (result #>> '{}')::numeric;
END
$$;

REVOKE ALL ON FUNCTION public.adjust_stock_once(uuid, text, uuid, numeric) FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.adjust_stock_once(uuid, text, uuid, numeric)
TO authenticated, service_role;
