ALTER TABLE attendance_logs ADD COLUMN IF NOT EXISTS verification_method text;

-- What a mark says about its own past can't be set by whoever writes it.
CREATE OR REPLACE FUNCTION public.audit_attendance_log_changes()
RETURNS trigger
LANGUAGE plpgsql SET search_path = public
AS $$
BEGIN
  IF TG_OP = 'INSERT' THEN
    NEW.deleted_at := NULL;
    NEW.created_at := now();
    IF NEW.edited_by IS NOT NULL THEN
      NEW.edited_at := now();
      NEW.original_event_time := NULL;
      NEW.confidence_score := NULL;
      NEW.verification_method := NULL;
    ELSE
      -- Made on a device, at the moment of clocking: only an admin enters another time.
      NEW.event_time := now();
      IF NEW.verification_method = 'pin' THEN
        NEW.confidence_score := NULL;
      END IF;
    END IF;
    RETURN NEW;
  END IF;

  -- The account of whoever edited it is being removed, and the reference to it emptied. Only a
  -- foreign key does that from within another statement.
  IF pg_trigger_depth() > 1
    AND NEW.edited_by IS NULL
    AND to_jsonb(NEW) - 'edited_by' = to_jsonb(OLD) - 'edited_by'
  THEN
    RETURN NEW;
  END IF;

  IF OLD.deleted_at IS NOT NULL THEN
    RAISE EXCEPTION 'Deleted attendance logs cannot be modified';
  END IF;

  IF (
    NEW.organization_id, NEW.user_id, NEW.simple_user_id,
    NEW.confidence_score, NEW.verification_method, NEW.created_at
  ) IS DISTINCT FROM (
    OLD.organization_id, OLD.user_id, OLD.simple_user_id,
    OLD.confidence_score, OLD.verification_method, OLD.created_at
  ) THEN
    RAISE EXCEPTION 'Cannot modify immutable fields of attendance_logs';
  END IF;

  NEW.edited_by := coalesce(auth.uid(), NEW.edited_by);
  NEW.edited_at := now();

  IF NEW.deleted_at IS NOT NULL THEN
    NEW.deleted_at := now();
    NEW.event_type := OLD.event_type;
    NEW.event_time := OLD.event_time;
    NEW.original_event_time := OLD.original_event_time;
    RETURN NEW;
  END IF;

  NEW.original_event_time := CASE
    WHEN OLD.original_event_time IS NOT NULL THEN OLD.original_event_time
    WHEN NEW.event_time IS DISTINCT FROM OLD.event_time
      AND (
        OLD.edited_by IS NULL
        OR OLD.confidence_score IS NOT NULL
        OR OLD.verification_method IS NOT NULL
      )
      THEN OLD.event_time
  END;
  RETURN NEW;
END
$$;

DROP TRIGGER IF EXISTS trigger_audit_attendance_log_changes ON attendance_logs;

-- Marks from when a face was the only way. Before the trigger is there again: it would refuse this.
UPDATE attendance_logs SET verification_method = 'face'
WHERE confidence_score IS NOT NULL AND verification_method IS NULL;

CREATE TRIGGER trigger_audit_attendance_log_changes
  BEFORE INSERT OR UPDATE ON attendance_logs
  FOR EACH ROW EXECUTE FUNCTION audit_attendance_log_changes();

ALTER TABLE attendance_logs ALTER COLUMN verification_method SET DEFAULT 'face';
