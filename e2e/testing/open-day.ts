import { inject } from 'vitest';
import { connectAt } from '../../backend/local-network';
import { DEMO } from './demo';

/** The backend of the demo, as its admin sees it. */
export async function connectToDemo() {
  const kept = inject('restaurant').signedIn.origins.flatMap(({ localStorage }) => localStorage);
  const credentials = kept.find(({ name }) => name === `orgConnectionCredentials:${DEMO.slug}`);
  const { supabaseUrl: url, supabaseAnonKey: anonKey } = JSON.parse(credentials?.value ?? '{}');
  const client = connectAt()({ url, anonKey });
  const { data } = await client.auth.signInWithPassword(DEMO);
  return { client, user: data.user };
}

/** Nothing is charged before. Whichever journey comes first opens the day for all. */
export async function openDay() {
  const { client, user } = await connectToDemo();
  const { data: organization } = await client
    .from('organizations')
    .select('id')
    .single()
    .throwOnError();
  const { error } = await client.from('cash_day_openings').insert({
    organization_id: organization.id,
    opened_by: user?.id,
    opened_by_name: DEMO.fullName,
    expected_cash: 30_000,
    counted_cash: 30_000,
  });
  const isOpenAlready = error?.code === '23505';
  if (error && !isOpenAlready) throw error;
}
