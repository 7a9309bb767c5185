import { execFile } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { type BrowserContextOptions, chromium } from 'playwright-core';
import { type Backend, startBackend } from '../../backend/backend';
import { startPostgres } from '../../backend/database/postgres';
import { createDemo } from '../../backend/demo/create-demo';
import { REGISTRY } from '../../backend/functions/area';
import { connectAt } from '../../backend/local-network';
import type { Project } from '../../backend/project';
import { readSettings } from '../../backend/settings';
import { version } from '../../package.json';
import { RegistryClient } from '../../src/data/registry-client';
import { DEMO } from './demo';
import { signIn } from './sign-in';

export type StorageState = Exclude<BrowserContextOptions['storageState'], string | undefined>;

export interface Restaurant {
  /** Where the page is. */
  url: string;
  dataFolder: string;
  /** Where the demo's data is, and the key of whoever owns it. */
  project: { url: string; serviceKey: string };
  /** The one browser process; every test has a context of its own in it. */
  browser: string;
  /** What devices keep: one where nobody signed in yet, and one where the admin did. */
  signedOut: StorageState;
  signedIn: StorageState;
}

/** Everything that the journeys share: the built page, its backend with the demo, and a browser. */
export async function startRestaurant() {
  const folder = await mkdtemp(join(tmpdir(), 'mokara-journeys-'));
  const page = join(folder, 'page');
  const [postgres] = await Promise.all([
    startPostgres(join(folder, 'postgres'), ['fsync=off', 'full_page_writes=off']),
    buildPage(page),
  ]);
  const dataFolder = join(folder, 'data');
  const settings = readSettings({ PORT: '0', DATA_FOLDER: dataFolder, DATABASE_URL: postgres.url });
  const backend = await startBackend(settings, { page });
  const { url, serviceKey } = await addDemo(backend);

  const browser = await chromium.launchServer({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
  });
  const signedOut = deviceWithoutNews(backend.url);
  const restaurant: Restaurant = {
    url: backend.url,
    dataFolder,
    project: { url, serviceKey },
    browser: browser.wsEndpoint(),
    signedOut,
    signedIn: await signInOnce(browser.wsEndpoint(), backend.url, signedOut),
  };
  const close = async () => {
    await browser.close();
    await backend.stop();
    await postgres.stop();
    await rm(folder, { recursive: true, force: true });
  };
  return { restaurant, close };
}

/** In a process of its own: this one runs tests, and would build the page for tests. */
const buildPage = (folder: string) =>
  promisify(execFile)(
    'node_modules/.bin/vite',
    ['build', '--logLevel=error', '--emptyOutDir', `--outDir=${folder}`],
    { env: { ...process.env, NODE_ENV: 'production' }, shell: process.platform === 'win32' },
  );

async function addDemo({ projects, url }: Backend) {
  const connect = connectAt();
  const registry = projects.find(REGISTRY);
  if (!registry) throw new Error('The backend has no registry');
  const project = await projects.create(DEMO.slug);
  const { name, slug, email, password, fullName, cashier, manager } = DEMO;
  await createDemo(
    {
      email,
      password,
      confirmPassword: password,
      fullName,
      organizationName: name,
      organizationSlug: slug,
      supabaseUrl: project.url,
      supabaseAnonKey: project.publicKey,
      supabaseServiceKey: project.serviceKey,
    },
    [cashier, manager],
    {
      connect,
      registry: new RegistryClient(connect({ url: registry.url, anonKey: registry.publicKey })),
      origin: url,
    },
  );
  await addAccountant(project);
  return project;
}

async function addAccountant({ url, publicKey, serviceKey }: Project) {
  const { email, password, fullName } = DEMO.accountant;
  const { data, error } = await connectAt()({ url, anonKey: publicKey }).auth.signUp({
    email,
    password,
    options: { data: { full_name: fullName } },
  });
  if (!data.user) throw error;
  const service = connectAt()({ url, anonKey: serviceKey });
  const { data: organization } = await service
    .from('organizations')
    .select('id')
    .eq('slug', DEMO.slug)
    .single()
    .throwOnError();
  await service
    .from('organization_memberships')
    .insert({ user_id: data.user.id, organization_id: organization.id, role: 'accountant' })
    .throwOnError();
}

/** What is new, and the tour for newcomers, would cover every page. */
const deviceWithoutNews = (origin: string): StorageState => ({
  cookies: [],
  origins: [
    {
      origin,
      localStorage: [
        { name: 'whatsNewLastVersion', value: JSON.stringify(version) },
        { name: 'office-nav-tour', value: 'seen' },
      ],
    },
  ],
});

/** The way a member does it; the tests then begin where this ends. */
async function signInOnce(endpoint: string, url: string, storageState: StorageState) {
  const browser = await chromium.connect(endpoint);
  const page = await browser.newPage({ locale: 'en-US', storageState });
  await page.goto(`${url}/auth?org=${DEMO.slug}`);
  await signIn(page, DEMO.email, DEMO.password);
  const signedIn = await page.context().storageState();
  await browser.close();
  return signedIn;
}
