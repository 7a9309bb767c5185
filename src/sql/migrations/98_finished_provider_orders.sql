-- Two devices may fetch the same invoice from the mailbox. Dismissed or received on the first, it must
-- not come back with what the second one stores a moment later.
CREATE OR REPLACE FUNCTION public.remember_finished_provider_order()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
BEGIN
  INSERT INTO register_writes (organization_id, kind, id)
  SELECT o.id, 'finish provider order', OLD.id
  -- It goes with its organization, too.
  FROM organizations o WHERE o.id = OLD.organization_id
  ON CONFLICT DO NOTHING;
  RETURN OLD;
END
$$;

CREATE OR REPLACE FUNCTION public.skip_finished_provider_order()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
BEGIN
  IF EXISTS (
    SELECT FROM register_writes w
    WHERE (w.organization_id, w.kind, w.id)
      = (NEW.organization_id, 'finish provider order', NEW.id)
  ) THEN
    RETURN NULL;
  END IF;
  RETURN NEW;
END
$$;

DROP TRIGGER IF EXISTS remember_finished_provider_order ON provider_orders;
CREATE TRIGGER remember_finished_provider_order
AFTER DELETE ON provider_orders
FOR EACH ROW EXECUTE FUNCTION remember_finished_provider_order();

DROP TRIGGER IF EXISTS skip_finished_provider_order ON provider_orders;
CREATE TRIGGER skip_finished_provider_order
BEFORE INSERT ON provider_orders
FOR EACH ROW EXECUTE FUNCTION skip_finished_provider_order();
