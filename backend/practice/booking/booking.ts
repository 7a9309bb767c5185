import { randomUUID } from 'node:crypto';
import type { Answer, Call } from '../../http/call';
import type { PracticeService } from '../practice';
import { type Availability, bookingPage } from './booking-page';

const html = (status: number, body: string): Answer => ({
  status,
  headers: { 'content-type': 'text/html; charset=utf-8' },
  body,
});

/** Where the organization's own backend is, asked at the registry; nowhere on any other project. */
async function findBackend({ project }: Call, slug: string) {
  const { rows } = await project.owner.query(
    `select to_regclass('organization_registry') as found`,
  );
  if (!rows[0]?.found) return null;
  const known = await project.owner.query<{ supabase_url: string }>(
    'select supabase_url from organization_registry where organization_slug = $1',
    [slug],
  );
  return known.rows[0]?.supabase_url ?? '';
}

/** What the site shares with the backend. Whoever runs a real one puts its secret there. */
async function readSecret({ owner }: Call['project']) {
  const name = 'reservations_rpc_secret';
  await owner.query(
    `select vault.create_secret($1, $2)
     where not exists (select from vault.decrypted_secrets where name = $2)`,
    [randomUUID(), name],
  );
  const { rows } = await owner.query<{ secret: string }>(
    'select decrypted_secret as secret from vault.decrypted_secrets where name = $1',
    [name],
  );
  return rows[0]?.secret;
}

/** Undefined for an organization that the backend doesn't have. */
async function readAvailability({ project }: Call, secret: string | undefined, slug: string) {
  const { rows } = await project.owner.query<{ found: Availability }>(
    `select get_public_reservation_availability($1, $2, now(), now() + interval '31 days') as found
     where exists (select from organizations where slug = $2 and is_active)`,
    [secret, slug],
  );
  return rows[0]?.found;
}

/** Null when the table is reserved, otherwise the name of what is against it. */
async function book(
  { project }: Call,
  secret: string | undefined,
  slug: string,
  timeZone: string,
  form: URLSearchParams,
) {
  try {
    await project.owner.query(
      `select create_public_reservation($1, $2, $3, $4::int, $5::timestamp at time zone $6, $7, $8)`,
      [
        secret,
        slug,
        form.get('name'),
        form.get('pax') || null,
        form.get('start') || null,
        timeZone,
        form.get('phone'),
        form.get('allergies'),
      ],
    );
    return null;
  } catch (error) {
    return error instanceof Error ? error.message : 'unknown';
  }
}

/** Stands in for the site on which guests reserve a table themselves. */
export const booking: PracticeService = async (call) => {
  const slug = decodeURIComponent(call.path);
  const backend = await findBackend(call, slug);
  if (backend) {
    const location = `${backend}/practice/booking/${encodeURIComponent(slug)}`;
    return { status: 302, headers: { location } };
  }
  const secret = backend === null ? await readSecret(call.project) : undefined;
  const soda = secret && (await readAvailability(call, secret, slug));
  if (!soda) return html(404, 'No existe ese restaurante.');
  if (call.method !== 'POST') return html(200, bookingPage(soda, call.project.url));
  const sent = new URLSearchParams((await call.readBody()).toString());
  const refusal = await book(call, secret, slug, soda.timezone, sent);
  return html(refusal ? 422 : 200, bookingPage(soda, call.project.url, { refusal, sent }));
};
