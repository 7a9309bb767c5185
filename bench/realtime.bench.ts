/*
 * Compares a write that a realtime listener hears of with the same write to a table that isn't
 * published. The difference is the way from the database to the subscribed client.
 */
import { afterAll, beforeAll, test } from 'vitest';
import { openTestProject } from '../backend/testing/project';
import { compare } from './measure';

const project = await openTestProject('empty');
const client = project.asAnyone();
afterAll(async () => {
  await client.removeAllChannels();
  await project.close();
});

/**
 * The subscription calls this through an arrow function, so that each turn can put its own
 * resolver here.
 */
let heard = () => {};

beforeAll(async () => {
  await project.sql(`
    create table orders (id int generated always as identity primary key, guest text);
    create table unpublished (like orders including all);
    alter publication supabase_realtime add table orders`);
  // An insert made before the status is SUBSCRIBED could go unheard, and the first turn would wait
  // for ever.
  await new Promise<void>((resolve, reject) => {
    client
      .channel('orders')
      .on('postgres_changes', { event: '*', schema: 'public', table: 'orders' }, () => heard())
      .subscribe((status) => (status === 'SUBSCRIBED' ? resolve() : reject(new Error(status))));
  });
});

const write = (table: string) => project.sql(`insert into ${table} (guest) values ('Ana')`);

async function writeAndHear() {
  // Set before the write, or a quick message would reach the last turn's resolver.
  const told = new Promise<void>((resolve) => {
    heard = resolve;
  });
  await write('orders');
  await told;
}

test('hearing of an order', async () => {
  const name = 'A new row until a listener hears of it, to the write alone';
  await compare(name, writeAndHear, () => write('unpublished'), 300);
});
