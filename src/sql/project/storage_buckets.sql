-- Photos that prove a SINPE transfer are for the organization's eyes; the picture of its booking page
-- is for everybody's.
INSERT INTO storage.buckets (id, name, public, file_size_limit, allowed_mime_types)
VALUES
  ('sinpe-photos', 'sinpe-photos', false, NULL, ARRAY['image/jpeg']),
  ('reservation-images', 'reservation-images', true, 2097152,
    ARRAY['image/jpeg', 'image/png', 'image/webp'])
ON CONFLICT (id) DO UPDATE SET
  public = excluded.public,
  file_size_limit = excluded.file_size_limit,
  allowed_mime_types = excluded.allowed_mime_types;

-- Files lie in a folder named after their organization. It is compared as text: other buckets may hold
-- names that are no id, and nothing says which of two tests runs first. Whoever may add a file may also
-- see it, since storage reads back what it wrote. Nothing is ever overwritten.
DROP POLICY IF EXISTS organization_files_read ON storage.objects;
CREATE POLICY organization_files_read ON storage.objects
  FOR SELECT TO authenticated
  USING (
    bucket_id IN ('sinpe-photos', 'reservation-images')
    AND split_part(name, '/', 1) IN (SELECT public.my_organization_ids()::text)
  );

DROP POLICY IF EXISTS organization_files_add ON storage.objects;
CREATE POLICY organization_files_add ON storage.objects
  FOR INSERT TO authenticated
  WITH CHECK (
    bucket_id IN ('sinpe-photos', 'reservation-images')
    AND split_part(name, '/', 1) IN (SELECT public.my_organization_ids()::text)
  );
