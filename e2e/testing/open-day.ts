/*
 * Reaches the demo's backend directly, without a page, to open the cash day that payments need and
 * to let tests look at stored rows. The address and key come from the local storage of the
 * signed-in device that the shared restaurant provides, so that must have been set up first.
 */
import { inject } from 'vitest';
import { connectAt } from '../../backend/local-network';
import { DEMO } from './demo';

/** The backend of the demo, as its admin sees it. */
export async function connectToDemo({ signedIn } = inject('restaurant')) {
  const kept = signedIn.origins.flatMap(({ localStorage }) => localStorage);
  const credentials = kept.find(({ name }) => name === `orgConnectionCredentials:${DEMO.slug}`);
  const { supabaseUrl: url, supabaseAnonKey: anonKey } = JSON.parse(credentials?.value ?? '{}');
  const client = connectAt()({ url, anonKey });
  const { data } = await client.auth.signInWithPassword(DEMO);
  const { data: organization } = await client
    .from('organizations')
    .select('id')
    .single()
    .throwOnError();
  return { client, user: data.user, organizationId: organization.id };
}

/** Nothing is charged before. The demo has opened its day, unless a journey closed it since. */
export async function openDay() {
  const { client, user, organizationId } = await connectToDemo();
  const { data: balances } = await client
    .from('cash_balances')
    .select('id')
    .order('date', { ascending: false })
    .limit(1)
    .throwOnError();
  // The opening refers to the newest cash balance, or to none if there is none yet.
  const { error } = await client.from('cash_day_openings').insert({
    previous_cash_balance_id: balances[0]?.id,
    organization_id: organizationId,
    opened_by: user?.id,
    opened_by_name: DEMO.fullName,
    expected_cash: 30_000,
    counted_cash: 30_000,
  });
  // PostgreSQL's code for a unique violation: another test file got here first, which is as good.
  // Every other error still fails the setup.
  const isOpenAlready = error?.code === '23505';
  if (error && !isOpenAlready) throw error;
}
