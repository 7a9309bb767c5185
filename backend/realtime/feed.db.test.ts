/*
 * Tests the change feed from end to end: real clients subscribe, SQL changes rows in a test
 * database, and the tests compare what each client heard. listen subscribes and hands back arrays
 * that go on filling; settle inserts a row as a marker, so that silence about earlier changes can
 * be proved without waiting a fixed time. The tests share one project and its tables, and rows
 * stay behind from one to the next, so their order matters.
 */
import type { RealtimePostgresChangesPayload, SupabaseClient } from '@supabase/supabase-js';
import { afterAll, expect, test, vi } from 'vitest';
import { expireAccessTokens } from '../auth/tokens';
import { openTestProject, type Person } from '../testing/project';

const organization = await openTestProject('empty');
const { sql } = organization;
const clients: SupabaseClient[] = [];
afterAll(async () => {
  // The channels are left while the project still runs; closing it first would cut them off.
  for (const client of clients) await client.removeAllChannels();
  await organization.close();
});

// Each person is an organization of their own.
await sql(`
  create table orders (
    id uuid primary key default gen_random_uuid(), organization_id uuid, room text, amount numeric(10, 2),
    details jsonb, tags text[], ready_at timestamptz, secret text
  );
  create function my_organization_ids() returns setof uuid language sql as 'select auth.uid()';
  alter table orders replica identity full;
  alter table orders enable row level security;
  create policy own on orders for select using (organization_id = auth.uid());
  create table notes (id int primary key, room text, body text);
  alter publication supabase_realtime add table orders, notes;`);
const ana = await organization.addPerson();
const eva = await organization.addPerson();

type Row = Record<string, unknown>;

async function listen(
  person: Person,
  filter?: string,
  event: '*' | 'INSERT' = '*',
  table = 'orders',
) {
  const client = organization.as(person);
  clients.push(client);
  const heard: RealtimePostgresChangesPayload<Row>[] = [];
  const statuses: string[] = [];
  // The cast only satisfies the overloads of on(), which differ by event; the real value is still
  // sent.
  const config = { event: event as '*', schema: 'public', table, filter };
  const channel = client
    .channel(`${table}-changes`)
    .on('postgres_changes', config, (change) => heard.push(change))
    .subscribe((status) => statuses.push(status));
  // Changes made before the subscription stands would be missed, so no test may write until this
  // has passed.
  await vi.waitFor(() => expect(statuses).toContain('SUBSCRIBED'), 10_000);
  return { client, channel, heard, statuses };
}

/** Whatever came before it has been told once this has. */
async function settle({ heard }: { heard: unknown[] }, person: Person, room = 'end') {
  // Counts from what was heard so far, so it also works in the middle of a test. The marker must
  // pass the listener's own filter and belong to that person, or the wait times out.
  const before = heard.length;
  await sql('insert into orders (organization_id, room) values ($1, $2)', [person.id, room]);
  await vi.waitFor(() => expect(heard.length).toBeGreaterThan(before), 5000);
}

test('a change is told as the row reads, and only to those who may read it', async () => {
  const [anas, evas] = await Promise.all([listen(ana), listen(eva)]);
  await sql(
    `insert into orders (organization_id, room, amount, details, tags, ready_at)
     values ($1, 'bar', 1250.50, '{"note": "12"}', '{a,"b c"}', '2026-03-01T18:00:00.123456Z')`,
    [ana.id],
  );
  await vi.waitFor(() => expect(anas.heard).toHaveLength(1), 5000);
  const [stored] = await organization
    .as(ana)
    .from('orders')
    .select()
    .then(({ data }) => data ?? []);
  // The row from the feed must equal the one the ordinary query returns, with numbers, JSON,
  // arrays and times in the same form.
  expect(anas.heard[0]).toMatchObject({
    eventType: 'INSERT',
    table: 'orders',
    new: stored,
    old: {},
  });
  expect(stored).toMatchObject({ amount: 1250.5, details: { note: '12' }, tags: ['a', 'b c'] });
  await settle(evas, eva);
  // The first person's row was inserted before the marker, so had it been told to the second, it
  // would stand first in this list.
  expect(evas.heard.map((change) => change.new)).toMatchObject([{ room: 'end' }]);
});

test('an update brings the whole old row, a deletion only its key', async () => {
  const anas = await listen(ana, 'room=eq.terrace');
  await sql("insert into orders (organization_id, room, secret) values ($1, 'terrace', 'x')", [
    ana.id,
  ]);
  await vi.waitFor(() => expect(anas.heard).toHaveLength(1), 5000);
  await sql("update orders set amount = 5 where room = 'terrace'");
  await vi.waitFor(() => expect(anas.heard).toHaveLength(2), 5000);
  await sql("delete from orders where room = 'terrace'");
  // This row was left by the test before. It does not match the terrace filter, yet its deletion
  // is expected to be heard.
  await sql("delete from orders where room = 'bar'");
  await settle(anas, ana, 'terrace');
  // The five are the insert, the update, two deletions and the marker.
  await vi.waitFor(() => expect(anas.heard).toHaveLength(5), 5000);
  const [, update, deletion, otherDeletion, last] = anas.heard;
  // The old amount is null because the insert gave none; the secret shows that columns the update
  // did not touch come along.
  expect(update).toMatchObject({ new: { amount: 5 }, old: { amount: null, secret: 'x' } });
  expect(deletion).toMatchObject({ eventType: 'DELETE', new: {}, old: { id: expect.any(String) } });
  // The table logs full old rows, so the key stands alone here because the feed leaves the rest
  // out, not because the rest is unknown.
  expect(Object.keys(deletion?.old ?? {})).toEqual(['id']);
  // Of any room: hearing nothing would say in which one it was not.
  expect(otherDeletion?.eventType).toBe('DELETE');
  expect(last?.eventType).toBe('INSERT');
});

test('only members of its organization learn that a row is gone', async () => {
  const [anas, evas] = await Promise.all([listen(ana), listen(eva)]);
  await sql("insert into orders (organization_id, room) values ($1, 'gone')", [ana.id]);
  await sql("delete from orders where room = 'gone'");
  await vi.waitFor(() => expect(anas.heard.at(-1)?.eventType).toBe('DELETE'), 5000);
  await settle(evas, eva);
  // The one insert is the marker; a deletion told to the wrong organization would come before it.
  expect(evas.heard.map((change) => change.eventType)).toEqual(['INSERT']);
});

test('one connection joins a hundred channels at most', async () => {
  const client = organization.as(ana);
  clients.push(client);
  // The channels ask for no changes, so it is the limit of 100 channels that the last join runs
  // into, not the one on wishes.
  const statuses = Array.from(
    { length: 101 },
    (_, number) => new Promise((resolve) => client.channel(`channel-${number}`).subscribe(resolve)),
  );
  const refused = (await Promise.all(statuses)).filter((status) => status === 'CHANNEL_ERROR');
  expect(refused).toHaveLength(1);
});

test('a table without full old rows tells its key', async () => {
  const { heard } = await listen(ana, undefined, '*', 'notes');
  // The body is 250,000 characters long, and the update below leaves it untouched. The test asks
  // just for the key and the changed column of the new row.
  await sql("insert into notes values (1, 'bar', repeat('long ', 50000))");
  await sql("update notes set room = 'floor'");
  await vi.waitFor(() => expect(heard).toHaveLength(2), 5000);
  expect(heard[1]).toMatchObject({ new: { id: 1, room: 'floor' }, old: { id: 1 } });
});

test('one transaction is told in its order', async () => {
  const { heard } = await listen(ana, 'room=eq.bill', 'INSERT');
  // A single statement is a single transaction, and the amounts 1 to 300 make any swap, gap or
  // repetition visible.
  await sql(
    `insert into orders (organization_id, room, amount) select $1, 'bill', n from generate_series(1, 300) n`,
    [ana.id],
  );
  await vi.waitFor(() => expect(heard).toHaveLength(300), 5000);
  const amounts = heard.map((change) => (change.new as Row).amount);
  expect(amounts).toEqual(Array.from({ length: 300 }, (_, i) => i + 1));
});

test('a filter that is not understood, and an expired token, reach the client as errors', async () => {
  // A promise keeps its first result, so this gives the first status that the client reports.
  const statusOf = (filter: string) =>
    new Promise((resolve) => {
      const client = organization.as(ana);
      clients.push(client);
      const config = { event: '*' as const, schema: 'public', table: 'orders', filter };
      client
        .channel('orders')
        .on('postgres_changes', config, () => {})
        .subscribe(resolve);
    });
  expect(await statusOf("room=like.'; drop table orders")).toBe('CHANNEL_ERROR');
  // This has the form column=eq.value, so the join is expected to succeed in spite of the strange
  // column name.
  expect(await statusOf("room'; drop table orders=eq.1")).toBe('SUBSCRIBED');
  // Comes after the filter checks, which need a valid token to get as far as the filter.
  expireAccessTokens(organization.project);
  expect(await statusOf('room=eq.bar')).toBe('CHANNEL_ERROR');
});

test('a refused websocket reaches the client as an error', async () => {
  // Set before the client subscribes, so that its first attempt to connect already meets the
  // refusal.
  organization.switches.set('/realtime/v1/websocket', 'refuse', 'every');
  const client = organization.asAnyone();
  clients.push(client);
  const status = await new Promise((resolve) => client.channel('orders').subscribe(resolve));
  expect(status).toBe('CHANNEL_ERROR');
});
