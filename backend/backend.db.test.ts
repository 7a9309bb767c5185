import { mkdir, mkdtemp, rm, stat, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, inject, test } from 'vitest';
import { runScripts } from '../src/sql/run-scripts';
import { startBackend } from './backend';
import { REGISTRY } from './functions/area';
import { connectAt, localFetch } from './local-network';
import { askRunning, findRunning } from './running';
import { readSettings } from './settings';

const dataFolder = await mkdtemp(join(tmpdir(), 'mokara-backend-'));
const settings = readSettings({
  PORT: '0',
  DATA_FOLDER: dataFolder,
  DATABASE_URL: inject('postgres'),
});
const page = join(dataFolder, 'page');
let backend = await startBackend(settings, { page });
afterAll(async () => {
  await backend.stop();
  await rm(dataFolder, { recursive: true, force: true });
});

const connect = connectAt();
const email = 'ana@example.com';
const password = 'arroz con pollo';

function clientOf(slug: string) {
  const project = backend.projects.find(slug);
  if (!project) throw new Error(`No project ${slug}`);
  return connect({ url: project.url, anonKey: project.publicKey });
}

test('two organizations share an address and nothing else', async () => {
  await backend.projects.create('luna');
  await backend.projects.create('sol');
  const luna = clientOf('luna');
  const { data } = await luna.auth.signUp({ email, password });
  const token = data.session?.access_token;
  expect((await luna.auth.getUser(token)).error).toBeNull();
  const sol = clientOf('sol');
  expect((await sol.auth.getUser(token)).error?.status).toBe(401);
  expect((await sol.auth.signInWithPassword({ email, password })).error?.status).toBe(400);
});

test('accounts, keys and registered addresses outlive a restart on another port', async () => {
  const before = backend.projects.find('luna');
  const registered = {
    organizationSlug: 'caf-luna',
    supabaseUrl: before?.url,
    supabaseAnonKey: 'x',
  };
  await clientOf(REGISTRY).functions.invoke('register-organization', { body: registered });
  await backend.stop();
  backend = await startBackend(settings, { page });
  const after = backend.projects.find('luna');
  expect(after?.publicKey).toBe(before?.publicKey);
  expect(after?.url).not.toBe(before?.url);
  expect((await clientOf('luna').auth.signInWithPassword({ email, password })).error).toBeNull();
  const { data } = await clientOf(REGISTRY).functions.invoke('resolve-organization', {
    body: { organizationSlug: 'caf-luna' },
  });
  expect(data.supabaseUrl).toBe(after?.url);
});

test('a restart brings new scripts to the organizations that exist', async () => {
  const luna = () => backend.projects.find('luna')?.owner;
  await runScripts(async (sql) => luna()?.query('select exec_sql($1)', [sql]));
  await luna()?.query('drop function add_tab_lines');
  await backend.stop();
  backend = await startBackend(settings, { page });
  expect((await luna()?.query(`select 'add_tab_lines'::regproc`))?.rowCount).toBe(1);
});

test('only the owner of the installation makes projects, also while it runs', async () => {
  expect((await stat(join(dataFolder, 'projects.json'))).mode & 0o777).toBe(0o600);
  await expect(startBackend(settings)).rejects.toThrow(/already runs/);
  const running = await findRunning(dataFolder);
  if (!running) throw new Error('Not running');
  const make = (slug: string, key = running.key) =>
    askRunning({ ...running, key }, 'POST', JSON.stringify({ slug }));
  expect((await make('marte')).status).toBe(201);
  expect((await make('marte')).status).toBe(400);
  expect((await make('../etc')).status).toBe(400);
  const publicKey = backend.projects.find(REGISTRY)?.publicKey;
  expect((await make('venus', publicKey)).status).toBe(403);
});

test('the page is served under its own routes, and nothing beside it', async () => {
  await mkdir(page);
  await writeFile(join(page, 'index.html'), '<head></head>Mokara');
  const text = async (path: string) => (await localFetch(`${backend.url}${path}`)).text();
  expect(await text('/tabs')).toMatch(/"registryUrl":"http:\/\/registry\.localhost.*Mokara/);
  for (const path of ['/..%2fprojects.json', '/.%00./projects.json', '/missing.js']) {
    expect(await text(path)).toBe('Not found');
  }
});
