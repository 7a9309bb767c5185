-- Writes a bundle or a configurable product as one: what the register sells, and what it is made of.
-- Neither is ever there without the other. Row security applies.
CREATE OR REPLACE FUNCTION public.save_sold_by_choice(
  p_organization_id uuid, p_kind text, p_id uuid, p_is_active boolean, p_groups jsonb,
  p_product_id uuid, p_is_new boolean, p_product jsonb
)
RETURNS void
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
BEGIN
  PERFORM save_product(p_organization_id, p_product_id, p_is_new, p_product);
  IF p_kind = 'promotion' THEN
    PERFORM save_promotion(p_organization_id, p_id, p_product_id, p_is_active, p_groups);
  ELSIF p_kind = 'configuration' THEN
    PERFORM save_configuration(p_organization_id, p_id, p_product_id, p_is_active, p_groups);
  ELSE
    RAISE EXCEPTION 'Unknown kind of choice: %', p_kind;
  END IF;
END
$$;

REVOKE ALL ON FUNCTION
  public.save_sold_by_choice(uuid, text, uuid, boolean, jsonb, uuid, boolean, jsonb)
FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION
  public.save_sold_by_choice(uuid, text, uuid, boolean, jsonb, uuid, boolean, jsonb)
TO authenticated, service_role;
