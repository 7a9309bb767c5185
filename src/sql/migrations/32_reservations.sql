CREATE TABLE IF NOT EXISTS reservations (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  customer_name varchar(255) NOT NULL,
  phone varchar(50),
  pax integer NOT NULL,
  starts_at timestamptz NOT NULL,
  allergies text,
  created_by uuid REFERENCES auth.users (id),
  created_at timestamptz NOT NULL DEFAULT now(),
  updated_at timestamptz NOT NULL DEFAULT now()
);

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'reservations_pax_positive' AND conrelid = 'public.reservations'::regclass
  ) THEN
    ALTER TABLE reservations ADD CONSTRAINT reservations_pax_positive CHECK (pax > 0);
  END IF;
END
$$;

CREATE INDEX IF NOT EXISTS idx_reservations_org_starts_at
  ON reservations (organization_id, starts_at);

ALTER TABLE reservations REPLICA IDENTITY FULL;
ALTER TABLE reservations ENABLE ROW LEVEL SECURITY;

DROP POLICY IF EXISTS reservations_policy ON reservations;
CREATE POLICY reservations_policy ON reservations
  FOR ALL TO authenticated
  USING (organization_id = ANY (ARRAY(SELECT my_organization_ids())));

DROP TRIGGER IF EXISTS reservations_set_updated_at ON reservations;
CREATE TRIGGER reservations_set_updated_at
  BEFORE UPDATE ON reservations
  FOR EACH ROW EXECUTE FUNCTION set_updated_at();

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_publication_tables
    WHERE pubname = 'supabase_realtime' AND schemaname = 'public' AND tablename = 'reservations'
  ) THEN
    ALTER PUBLICATION supabase_realtime ADD TABLE public.reservations;
  END IF;
END
$$;

ALTER TABLE organizations
  ADD COLUMN IF NOT EXISTS reservation_max_pax_per_hour integer,
  ADD COLUMN IF NOT EXISTS reservation_opens_at time,
  ADD COLUMN IF NOT EXISTS reservation_closes_at time,
  ADD COLUMN IF NOT EXISTS reservation_image_path text,
  ADD COLUMN IF NOT EXISTS reservation_closed_weekdays smallint[],
  ADD COLUMN IF NOT EXISTS reservation_closed_dates date[];

-- 'UTC' was what everybody got, not what anybody chose. Once the default is another, it is a choice.
DO $$
BEGIN
  IF EXISTS (
    SELECT 1 FROM information_schema.columns
    WHERE table_schema = 'public' AND table_name = 'organizations' AND column_name = 'timezone'
      AND column_default LIKE '%UTC%'
  ) THEN
    UPDATE organizations SET timezone = 'America/Costa_Rica' WHERE timezone = 'UTC';
  END IF;
  UPDATE organizations SET timezone = 'America/Costa_Rica'
  WHERE coalesce(btrim(timezone), '') = '';
END
$$;

ALTER TABLE organizations ALTER COLUMN timezone SET DEFAULT 'America/Costa_Rica';

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'organizations_reservation_hours_pair'
      AND conrelid = 'public.organizations'::regclass
  ) THEN
    ALTER TABLE organizations ADD CONSTRAINT organizations_reservation_hours_pair CHECK (
      num_nonnulls(reservation_opens_at, reservation_closes_at) = 0
      OR (
        num_nonnulls(reservation_opens_at, reservation_closes_at) = 2
        AND reservation_opens_at < reservation_closes_at
      )
    );
  END IF;
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'organizations_reservation_closed_weekdays_valid'
      AND conrelid = 'public.organizations'::regclass
  ) THEN
    ALTER TABLE organizations ADD CONSTRAINT organizations_reservation_closed_weekdays_valid
      CHECK (reservation_closed_weekdays <@ ARRAY[0, 1, 2, 3, 4, 5, 6]::smallint[]);
  END IF;
END
$$;

-- The booking page's server calls the functions below with the public key, which anybody may have.
-- What lets it in is a secret that the vault keeps.
CREATE OR REPLACE FUNCTION public.assert_reservations_rpc_secret(p_secret text)
RETURNS void
LANGUAGE plpgsql SECURITY DEFINER SET search_path = ''
AS $$
DECLARE
  stored text := (
    SELECT s.decrypted_secret
    FROM vault.decrypted_secrets s
    WHERE s.name = 'reservations_rpc_secret'
    LIMIT 1
  );
BEGIN
  IF coalesce(stored, '') = '' THEN
    RAISE EXCEPTION 'rpc_secret_not_configured' USING ERRCODE = '42501';
  END IF;
  IF p_secret IS DISTINCT FROM stored THEN
    RAISE EXCEPTION 'unauthorized' USING ERRCODE = '42501';
  END IF;
END
$$;

CREATE OR REPLACE FUNCTION public.create_public_reservation(
  p_secret text,
  p_organization_slug text,
  p_customer_name text,
  p_pax integer,
  p_starts_at timestamptz,
  p_phone text DEFAULT NULL,
  p_allergies text DEFAULT NULL
)
RETURNS jsonb
LANGUAGE plpgsql SECURITY DEFINER SET search_path = ''
AS $$
DECLARE
  guest text := btrim(p_customer_name);
  guest_phone text := nullif(btrim(p_phone), '');
  restaurant public.organizations;
  local_start timestamp;
  hour timestamptz := date_trunc('hour', p_starts_at);
  booked bigint;
  booking public.reservations;
BEGIN
  PERFORM public.assert_reservations_rpc_secret(p_secret);

  IF coalesce(guest, '') = '' OR length(guest) > 255 THEN
    RAISE EXCEPTION 'invalid_customer_name' USING ERRCODE = '22023';
  ELSIF p_pax IS NULL OR p_pax <= 0 THEN
    RAISE EXCEPTION 'invalid_pax' USING ERRCODE = '22023';
  ELSIF p_starts_at IS NULL THEN
    RAISE EXCEPTION 'invalid_starts_at' USING ERRCODE = '22023';
  ELSIF p_starts_at < now() - interval '2 minutes' THEN
    RAISE EXCEPTION 'starts_at_in_the_past' USING ERRCODE = '22023';
  ELSIF length(guest_phone) > 50 THEN
    RAISE EXCEPTION 'invalid_phone' USING ERRCODE = '22023';
  ELSIF length(btrim(p_allergies)) > 1000 THEN
    RAISE EXCEPTION 'invalid_allergies' USING ERRCODE = '22023';
  END IF;

  SELECT * INTO restaurant
  FROM public.organizations o
  WHERE o.slug = lower(btrim(p_organization_slug)) AND o.is_active
  LIMIT 1;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'organization_not_found' USING ERRCODE = 'P0002';
  END IF;

  local_start := p_starts_at
    AT TIME ZONE coalesce(nullif(btrim(restaurant.timezone), ''), 'America/Costa_Rica');

  IF extract(dow FROM local_start) = ANY (restaurant.reservation_closed_weekdays)
    OR local_start::date = ANY (restaurant.reservation_closed_dates)
  THEN
    RAISE EXCEPTION 'closed_day' USING ERRCODE = '22023';
  END IF;
  IF local_start::time < restaurant.reservation_opens_at
    OR local_start::time > restaurant.reservation_closes_at
  THEN
    RAISE EXCEPTION 'outside_hours' USING ERRCODE = '22023';
  END IF;

  -- Two guests after the last seats of one hour are served one after the other.
  PERFORM pg_advisory_xact_lock(abs(hashtextextended(restaurant.id || '|' || hour, 0)));

  SELECT coalesce(sum(r.pax), 0) INTO booked
  FROM public.reservations r
  WHERE r.organization_id = restaurant.id
    AND r.starts_at >= hour
    AND r.starts_at < hour + interval '1 hour';
  IF booked + p_pax > restaurant.reservation_max_pax_per_hour THEN
    RAISE EXCEPTION 'capacity_exceeded' USING ERRCODE = '22023';
  END IF;

  INSERT INTO public.reservations
    (organization_id, customer_name, phone, pax, starts_at, allergies)
  VALUES
    (restaurant.id, guest, guest_phone, p_pax, p_starts_at, nullif(btrim(p_allergies), ''))
  RETURNING * INTO booking;

  RETURN to_jsonb(booking) - 'created_by' - 'created_at' - 'updated_at';
END
$$;

CREATE OR REPLACE FUNCTION public.get_public_reservation_availability(
  p_secret text,
  p_organization_slug text,
  p_from timestamptz,
  p_to timestamptz
)
RETURNS jsonb
LANGUAGE plpgsql SECURITY DEFINER SET search_path = ''
AS $$
DECLARE
  restaurant public.organizations;
  zone text;
BEGIN
  PERFORM public.assert_reservations_rpc_secret(p_secret);

  IF p_from IS NULL OR p_to IS NULL OR p_from >= p_to THEN
    RAISE EXCEPTION 'invalid_range' USING ERRCODE = '22023';
  ELSIF p_to > p_from + interval '31 days' THEN
    RAISE EXCEPTION 'range_too_large' USING ERRCODE = '22023';
  END IF;

  SELECT * INTO restaurant
  FROM public.organizations o
  WHERE o.slug = lower(btrim(p_organization_slug)) AND o.is_active
  LIMIT 1;
  IF NOT FOUND THEN
    RAISE EXCEPTION 'organization_not_found' USING ERRCODE = 'P0002';
  END IF;
  zone := coalesce(nullif(btrim(restaurant.timezone), ''), 'America/Costa_Rica');

  RETURN jsonb_build_object(
    'organization_id', restaurant.id,
    'organization_name', restaurant.name,
    'timezone', zone,
    'opens_at', restaurant.reservation_opens_at,
    'closes_at', restaurant.reservation_closes_at,
    'max_pax_per_hour', restaurant.reservation_max_pax_per_hour,
    'reservation_image_path', restaurant.reservation_image_path,
    'closed_days', (
      SELECT coalesce(jsonb_agg(to_char(day, 'YYYY-MM-DD') ORDER BY day), '[]')
      FROM generate_series(
        (p_from AT TIME ZONE zone)::date::timestamp,
        ((p_to - interval '1 microsecond') AT TIME ZONE zone)::date::timestamp,
        interval '1 day'
      ) AS day
      WHERE extract(dow FROM day) = ANY (restaurant.reservation_closed_weekdays)
        OR day::date = ANY (restaurant.reservation_closed_dates)
    ),
    'occupancy', (
      SELECT coalesce(
        jsonb_agg(jsonb_build_object('hour', taken.hour, 'booked_pax', taken.pax) ORDER BY hour),
        '[]'
      )
      FROM (
        SELECT date_trunc('hour', r.starts_at) AS hour, sum(r.pax) AS pax
        FROM public.reservations r
        WHERE r.organization_id = restaurant.id AND r.starts_at >= p_from AND r.starts_at < p_to
        GROUP BY 1
      ) taken
    )
  );
END
$$;

REVOKE ALL ON FUNCTION public.assert_reservations_rpc_secret(text)
  FROM PUBLIC, anon, authenticated, service_role;
REVOKE ALL ON FUNCTION public.create_public_reservation(
  text, text, text, integer, timestamptz, text, text
) FROM PUBLIC, anon, authenticated, service_role;
REVOKE ALL ON FUNCTION public.get_public_reservation_availability(
  text, text, timestamptz, timestamptz
) FROM PUBLIC, anon, authenticated, service_role;
GRANT EXECUTE ON FUNCTION public.create_public_reservation(
  text, text, text, integer, timestamptz, text, text
) TO anon, service_role;
GRANT EXECUTE ON FUNCTION public.get_public_reservation_availability(
  text, text, timestamptz, timestamptz
) TO anon, service_role;
