import { z } from 'zod';
import { json, Refusal } from '../http/answers';
import type { Call } from '../http/call';
import { readJson } from '../http/json-body';

const slug = z.string().trim().toLowerCase().min(1).max(100);

export async function resolveOrganization(call: Call) {
  const { organizationSlug } = await readJson(call, z.object({ organizationSlug: slug }));
  const { rows } = await call.project.owner.query(
    `select id, organization_slug as "organizationSlug", supabase_url as "supabaseUrl",
       supabase_anon_key as "supabaseAnonKey", is_active as "isActive"
     from organization_registry where organization_slug = $1`,
    [organizationSlug],
  );
  if (rows[0]) return json(200, rows[0]);
  throw new Refusal(404, { code: 'not_found', message: 'organization_not_found' });
}

const registration = z.object({
  organizationSlug: slug.regex(/^[a-z0-9]+(-[a-z0-9]+)*$/),
  supabaseUrl: z
    .url({ protocol: /^https?$/ })
    .max(500)
    .transform((url) => url.replace(/\/+$/, '')),
  supabaseAnonKey: z.string().trim().min(1).max(5_000),
});

/**
 * Whether a project of this machine has this public key. Others are not asked: anybody could have the
 * backend call any address, inside the restaurant's network too.
 */
export type KeyCheck = (url: string, key: string) => boolean;

/**
 * First come, first served: a slug never moves to another project, or a stranger could collect the
 * passwords of a restaurant. Registering again is how a sign-up goes on that broke off half-way. Its key
 * changes only where it can be proved.
 */
export const registerOrganization = (isKeyOf: KeyCheck) => async (call: Call) => {
  const wanted = await readJson(call, registration);
  const values = [wanted.organizationSlug, wanted.supabaseUrl, wanted.supabaseAnonKey];
  const { owner } = call.project;
  await owner.query(
    `insert into organization_registry (organization_slug, supabase_url, supabase_anon_key)
     values ($1, $2, $3) on conflict do nothing`,
    values,
  );
  const { rows } = await owner.query<{ supabase_url: string; supabase_anon_key: string }>(
    'select supabase_url, supabase_anon_key from organization_registry where organization_slug = $1',
    [wanted.organizationSlug],
  );
  if (rows[0]?.supabase_url !== wanted.supabaseUrl) {
    const message = `The identifier "${wanted.organizationSlug}" is already taken.`;
    throw new Refusal(409, { code: 'slug_taken', message });
  }
  if (rows[0].supabase_anon_key !== wanted.supabaseAnonKey) {
    if (!isKeyOf(wanted.supabaseUrl, wanted.supabaseAnonKey)) {
      const message = `"${wanted.organizationSlug}" was registered with another public key.`;
      throw new Refusal(409, { code: 'wrong_key', message });
    }
    await owner.query(
      `update organization_registry set supabase_anon_key = $3
       where organization_slug = $1 and supabase_url = $2`,
      values,
    );
  }
  return json(200, { registered: true });
};
