-- Gives a tab the next number of its restaurant, in the form of the tax authority: establishment 001,
-- till 00001, document 01, and ten digits that count up. Asked again, a tab keeps the number it has:
-- a guest may hold it on paper already.
CREATE OR REPLACE FUNCTION public.assign_invoice_number(p_tab_id uuid)
RETURNS text
LANGUAGE plpgsql SET search_path = public, pg_temp
AS $$
DECLARE
  prefix constant text := '0010000101';
  organization uuid;
  last_number text;
  number text;
BEGIN
  SELECT t.organization_id INTO organization FROM tabs t WHERE t.id = p_tab_id;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'Tab not found' USING ERRCODE = 'no_data_found';
  END IF;
  -- Two registers that number at the same moment would count from the same last one.
  PERFORM pg_advisory_xact_lock(hashtextextended('invoice number ' || organization, 0));

  SELECT t.invoice_number INTO number FROM tabs t
  WHERE t.id = p_tab_id AND t.invoice_number LIKE prefix || '%';
  IF FOUND THEN
    RETURN number;
  END IF;

  SELECT t.invoice_number INTO last_number FROM tabs t
  WHERE t.organization_id = organization AND t.invoice_number ~ ('^' || prefix || '\d{10}$')
  ORDER BY t.invoice_number DESC LIMIT 1;
  number := prefix || lpad((coalesce(right(last_number, 10), '0')::bigint + 1)::text, 10, '0');
  UPDATE tabs SET invoice_number = number WHERE id = p_tab_id;
  RETURN number;
END
$$;

REVOKE ALL ON FUNCTION public.assign_invoice_number(uuid) FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.assign_invoice_number(uuid) TO authenticated;
