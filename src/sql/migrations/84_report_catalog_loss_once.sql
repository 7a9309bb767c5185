-- A loss whose answer got lost is reported again, and taken out of the stock only once.
CREATE OR REPLACE FUNCTION public.report_catalog_loss_once(
  p_organization_id uuid, p_write_id uuid, p_item_type text, p_item_id uuid, p_quantity numeric,
  p_note text DEFAULT NULL, p_reported_by_name text DEFAULT NULL
)
RETURNS void
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
BEGIN
  IF begin_register_write(p_organization_id, 'report loss', p_write_id) IS NOT NULL THEN
    RETURN;
  END IF;
  PERFORM finish_register_write(p_organization_id, 'report loss', p_write_id, '{}');
  -- It checks whose the item is.
  PERFORM report_catalog_loss(p_item_type, p_item_id, p_quantity, p_note, p_reported_by_name);
END
$$;

REVOKE ALL ON FUNCTION
  public.report_catalog_loss_once(uuid, uuid, text, uuid, numeric, text, text)
FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION
  public.report_catalog_loss_once(uuid, uuid, text, uuid, numeric, text, text)
TO authenticated, service_role;
