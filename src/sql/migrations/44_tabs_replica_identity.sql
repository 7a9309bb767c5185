ALTER TABLE tabs REPLICA IDENTITY FULL;

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_publication_tables
    WHERE pubname = 'supabase_realtime' AND schemaname = 'public' AND tablename = 'tabs'
  ) THEN
    ALTER PUBLICATION supabase_realtime ADD TABLE public.tabs;
  END IF;
END
$$;
