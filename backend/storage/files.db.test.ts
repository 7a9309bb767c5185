import { afterAll, expect, test, vi } from 'vitest';
import { localFetch } from '../local-network';
import { openTestProject } from '../testing/project';

const organization = await openTestProject('empty');
afterAll(organization.close);
const ana = await organization.addPerson();
const eva = await organization.addPerson();
await organization.sql(`
  insert into storage.buckets (id, name, public, file_size_limit, allowed_mime_types)
    values ('photos', 'photos', false, null, null),
      ('logos', 'logos', true, 1000, '{image/png,text/*}');
  create policy own on storage.objects
    using ((storage.foldername(name))[1] = auth.uid()::text)
    with check ((storage.foldername(name))[1] = auth.uid()::text);`);

const photos = organization.as(ana).storage.from('photos');
const logos = organization.as(ana).storage.from('logos');
const bytes = Buffer.from([0xff, 0xd8, 0, 1, 2, 0x0d, 0x0a, 0xff]);
const contentType = 'image/jpeg';
const path = `${ana.id}/una foto.jpg`;

const open = async (url: string) => {
  const answer = await localFetch(url);
  return { status: answer.status, type: answer.headers.get('content-type'), answer };
};

test('a photo is kept as it came, and opens through a signed address only', async () => {
  const uploaded = await photos.upload(path, new Blob([bytes], { type: contentType }));
  expect(uploaded).toMatchObject({ error: null, data: { path, fullPath: `photos/${path}` } });
  const { data } = await photos.createSignedUrl(path, 3600);
  const opened = await open(data?.signedUrl ?? '');
  expect(opened).toMatchObject({ status: 200, type: contentType });
  expect(Buffer.from(await opened.answer.arrayBuffer())).toEqual(bytes);

  expect((await open(photos.getPublicUrl(path).data.publicUrl)).status).toBe(404);
  const other = data?.signedUrl.replace('una%20foto', 'otra') ?? '';
  expect((await open(other)).status).toBe(400);
  expect((await open(`${other.split('?')[0]}?token=${ana.token}`)).status).toBe(400);
});

test('a signed address stops working when its time is over', async () => {
  await photos.upload(`${ana.id}/short.jpg`, bytes, { contentType });
  const { data } = await photos.createSignedUrl(`${ana.id}/short.jpg`, 3600);
  expect((await open(data?.signedUrl ?? '')).status).toBe(200);
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 3_601_000 });
  const late = await open(data?.signedUrl ?? '');
  vi.useRealTimers();
  expect(late.status).toBe(400);
});

test('a file is never overwritten', async () => {
  const logo = `${ana.id}/logo.png`;
  const add = (text: string, upsert = false) =>
    logos.upload(logo, text, { contentType: 'image/png', upsert });
  expect((await add('first')).error).toBeNull();
  expect((await add('second')).error?.message).toBe('The resource already exists');
  expect((await add('third', true)).error).not.toBeNull();
  expect(await (await open(logos.getPublicUrl(logo).data.publicUrl)).answer.text()).toBe('first');
});

test('the policies decide who may add and who may see', async () => {
  const evas = organization.as(eva).storage.from('photos');
  expect((await evas.upload(`${ana.id}/x.jpg`, bytes)).error?.message).toMatch(
    /row-level security/,
  );
  expect((await evas.createSignedUrl(path, 60)).error?.message).toBe('Object not found');
  const stranger = organization.asAnyone().storage.from('photos');
  expect((await stranger.upload(`${ana.id}/x.jpg`, bytes)).error).not.toBeNull();
});

test.each([
  ['too large', 'logos', 'big.png', 'x'.repeat(1001), 'image/png', /maximum allowed size/],
  ['of another kind', 'logos', 'page.html', 'x', 'application/x-sh', /not supported/],
  ['for an unknown bucket', 'nowhere', 'a.png', 'x', 'image/png', /Bucket not found/],
  ['with a name no address can hold', 'photos', 'ñ#?.png', 'x', 'image/png', /Invalid key/],
])('a file %s is refused', async (_, bucket, name, content, type, message) => {
  const { error } = await organization
    .as(ana)
    .storage.from(bucket)
    .upload(`${ana.id}/${name}`, content, { contentType: type });
  expect(error?.message).toMatch(message);
});
