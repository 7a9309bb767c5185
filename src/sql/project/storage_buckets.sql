-- Photos that prove a SINPE transfer are for the organization's eyes; the picture of its booking page
-- is for everybody's.
INSERT INTO storage.buckets (id, name, public)
VALUES ('sinpe-photos', 'sinpe-photos', false), ('reservation-images', 'reservation-images', true)
ON CONFLICT (id) DO UPDATE SET public = excluded.public
WHERE storage.buckets.public <> excluded.public;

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
