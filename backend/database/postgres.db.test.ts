import { spawn } from 'node:child_process';
import {
  chmodSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmdirSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Client } from 'pg';
import { expect, test, vi } from 'vitest';
import { startPostgres } from './postgres';
import { startServer } from './server';

test('the data outlives a backend that was killed, and serves one backend at a time', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'mokara-postgres-'));
  const data = join(folder, 'postgres');
  const abandoned = await startPostgres(data);
  const client = new Client({ connectionString: abandoned.url });
  await client.connect();
  await client.query('create table orders as select 1 as id');
  await expect(startPostgres(data)).rejects.toThrow('already running');

  // All that is left of a killed backend is its database, with nobody connected.
  await client.end();
  const next = await startPostgres(data);
  const again = new Client({ connectionString: next.url });
  await again.connect();
  expect((await again.query('select * from orders')).rows).toEqual([{ id: 1 }]);
  await again.end();
  await next.stop();
  await abandoned.stop();
  rmSync(folder, { recursive: true });
});

test('a copy by way of a ZIP starts: open to everybody, and without its empty folders', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'mokara-postgres-'));
  const data = join(folder, 'postgres');
  await (await startPostgres(data)).stop();
  chmodSync(data, 0o777);
  for (const name of readdirSync(data, { recursive: true, encoding: 'utf8' }).reverse()) {
    const path = join(data, name);
    if (statSync(path).isDirectory() && readdirSync(path).length === 0) rmdirSync(path);
  }
  await (await startPostgres(data)).stop();
  rmSync(folder, { recursive: true });
});

test('a new database takes neither the place nor the password of a damaged one', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'mokara-postgres-'));
  const data = join(folder, 'postgres');
  mkdirSync(join(data, 'base'), { recursive: true });
  writeFileSync(`${data}.password`, 'arroz con pollo');
  await expect(startPostgres(data)).rejects.toThrow('put back a copy');
  expect(readFileSync(`${data}.password`, 'utf8')).toBe('arroz con pollo');
  expect(readdirSync(folder)).toEqual(['postgres', 'postgres.password']);
  rmSync(folder, { recursive: true });
});

test('a server on which registers would not hear of each other is refused, with the remedy', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'mokara-postgres-'));
  const server = await startServer(join(folder, 'postgres'), [
    'wal_level=replica',
    'max_replication_slots=2',
  ]);
  await expect(server.requireChangeFeeds(3)).rejects.toThrow(
    /max_replication_slots = 5;.*wal_level = logical;/,
  );
  await server.stop();
  rmSync(folder, { recursive: true });
});

test('after a power cut it starts, also when its old process number belongs to somebody else', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'mokara-postgres-'));
  const data = join(folder, 'postgres');
  const lock = join(data, 'postmaster.pid');
  const before = await startPostgres(data);
  const left = readFileSync(lock, 'utf8').split('\n');
  await before.stop();
  // PostgreSQL minds only processes of its own user.
  const somebody = spawn('sleep', ['60'], { uid: statSync(data).uid });
  writeFileSync(lock, [somebody.pid, ...left.slice(1)].join('\n'));
  const after = await startPostgres(data);
  expect(somebody.exitCode).toBeNull();
  await after.stop();
  somebody.kill();
  rmSync(folder, { recursive: true });
});

test('a database that was killed comes back at the same address', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'mokara-postgres-'));
  const data = join(folder, 'postgres');
  const server = await startPostgres(data);
  const pid = () => Number(readFileSync(join(data, 'postmaster.pid'), 'utf8').split('\n')[0]);
  const killed = pid();
  process.kill(killed, 'SIGKILL');
  await vi.waitFor(() => expect(pid()).not.toBe(killed), 10_000);
  await vi.waitFor(async () => {
    const client = new Client({ connectionString: server.url });
    await client.connect();
    await client.end();
  }, 10_000);
  await server.stop();
  rmSync(folder, { recursive: true });
});
