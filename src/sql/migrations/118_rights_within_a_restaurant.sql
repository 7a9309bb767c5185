-- Within a restaurant, its members may do what some screen needs, and no more. A table of who may do what,
-- and why, stands in rights.db.test.ts. Comes after the scripts that add the columns named here.

-- Money. What was recorded can be corrected where the screens do so, and never disappears.
REVOKE DELETE ON sales, cash_balances, shift_closures, cash_day_openings FROM anon, authenticated;
REVOKE UPDATE ON sales FROM anon, authenticated;
GRANT UPDATE (payment_methods, invoice_id, document_attempt, document_due_at) ON sales TO authenticated;

-- Settings. The slug is the address by which every register finds the restaurant.
REVOKE UPDATE ON organizations FROM anon, authenticated;
GRANT UPDATE (
  name, slogan, address, phone, email, tax_rate, currency, exchange_rate, timezone, settings,
  service_charge_rate, iva_rate, digital_invoices_enabled, mh_api_key, reservation_max_pax_per_hour,
  reservation_opens_at, reservation_closes_at, reservation_image_path, reservation_closed_weekdays,
  reservation_closed_dates, updated_at
) ON organizations TO authenticated;

CREATE OR REPLACE FUNCTION public.guard_organization_settings()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
DECLARE
  columns text[] := ARRAY[
    'settings', 'updated_at', 'reservation_max_pax_per_hour', 'reservation_opens_at',
    'reservation_closes_at', 'reservation_image_path', 'reservation_closed_weekdays',
    'reservation_closed_dates'
  ];
  keys text[] := ARRAY['printerSettings', 'lastCashBalanceDate'];
BEGIN
  IF auth.uid() IS NULL OR user_manages_organization(auth.uid(), OLD.id) THEN
    RETURN NEW;
  END IF;
  IF EXISTS (
    SELECT FROM organization_memberships m
    WHERE m.user_id = auth.uid() AND m.organization_id = OLD.id AND m.role = 'accountant'
  ) THEN
    columns := columns || ARRAY['name', 'slogan', 'address', 'phone', 'email', 'exchange_rate'];
    keys := keys || 'legalIdentity'::text;
  END IF;

  IF to_jsonb(NEW) - columns <> to_jsonb(OLD) - columns THEN
    RAISE EXCEPTION 'Only admins and managers change this setting' USING ERRCODE = '42501';
  END IF;
  -- Older registers write the settings whole, as they last read them. The rest stays as it is stored.
  NEW.settings := (coalesce(OLD.settings, '{}') - keys) || coalesce(
    (SELECT jsonb_object_agg(s.key, s.value) FROM jsonb_each(NEW.settings) s WHERE s.key = ANY (keys)),
    '{}'
  );
  RETURN NEW;
END
$$;

-- People. Rows of those who leave stay: hours, sales and logs name them.
REVOKE DELETE ON organization_memberships, simple_users FROM anon, authenticated;
REVOKE UPDATE ON organization_memberships FROM anon, authenticated;
GRANT UPDATE (role, permission_overrides, is_active, joined_at) ON organization_memberships
  TO authenticated;

CREATE OR REPLACE FUNCTION public.guard_member_rights()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public
AS $$
BEGIN
  IF auth.uid() IS NULL
    OR (NEW.role, NEW.permission_overrides, NEW.is_active)
      IS NOT DISTINCT FROM (OLD.role, OLD.permission_overrides, OLD.is_active)
  THEN
    RETURN NEW;
  END IF;
  IF OLD.user_id = auth.uid() THEN
    RAISE EXCEPTION 'Nobody changes their own rights' USING ERRCODE = '42501';
  END IF;

  IF OLD.role = 'admin' AND OLD.is_active AND (NEW.role = 'admin' AND NEW.is_active) IS NOT TRUE THEN
    -- Two managers may take the last two away at the same moment.
    PERFORM FROM organizations WHERE id = OLD.organization_id FOR NO KEY UPDATE;
    IF NOT EXISTS (
      SELECT FROM organization_memberships m
      WHERE m.organization_id = OLD.organization_id AND m.role = 'admin' AND m.is_active
        AND m.id <> OLD.id
    ) THEN
      RAISE EXCEPTION 'The last admin stays one' USING ERRCODE = 'PT409';
    END IF;
  END IF;
  RETURN NEW;
END
$$;

REVOKE ALL ON FUNCTION public.guard_organization_settings(), public.guard_member_rights()
FROM PUBLIC, anon, authenticated;

DROP TRIGGER IF EXISTS guard_organization_settings ON organizations;
CREATE TRIGGER guard_organization_settings
  BEFORE UPDATE ON organizations
  FOR EACH ROW EXECUTE FUNCTION guard_organization_settings();

DROP TRIGGER IF EXISTS guard_member_rights ON organization_memberships;
CREATE TRIGGER guard_member_rights
  BEFORE UPDATE ON organization_memberships
  FOR EACH ROW EXECUTE FUNCTION guard_member_rights();
