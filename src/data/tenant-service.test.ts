/*
 * Connects TenantService to organizations while a stubbed fetch plays both the registry and the
 * backends. The stub tells them apart by host name, notes each host in asked, and answers with
 * whatever registry and backend hold at that moment. Tests replace these two to take a side down,
 * then look at the client, the stored credentials or the number of requests.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  readCachedCredentials,
  saveCachedCredentials,
  writeCurrentSlug,
} from '../platform/known-backends';
import { startDevice } from '../session/testing/device';
import { normalizeSlug } from './registry-client';
import { CONNECTION_RETRY_POLICY } from './retry-policy';
import { TenantService } from './tenant-service';

vi.mock('../platform/settings', () => ({
  installationSettings: () => ({ registryUrl: 'http://registry.test', registryKey: 'public' }),
}));
// The policy is one object shared by its importers, so setting it here spares the tests the real
// second between attempts.
CONNECTION_RETRY_POLICY.initialDelay = 0;

const organization = (slug: string) => ({
  id: '1',
  organizationSlug: slug,
  supabaseUrl: `http://${slug}.test`,
  supabaseAnonKey: 'key',
  isActive: true,
});

let registry: () => Response | Promise<Response>;
let backend: () => Response | Promise<Response>;
const asked: string[] = [];
/**
 * A function, so that each request gets its own rejection, with the kind of error fetch gives when
 * the network fails.
 */
const down = () => Promise.reject(new TypeError('Failed to fetch'));

beforeEach(() => {
  startDevice();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Emptied in place, as the array is a constant that the tests read directly.
  asked.length = 0;
  registry = () => Response.json(organization('bar-uno'));
  backend = () => Response.json([]);
  vi.stubGlobal('fetch', async (input: string, init?: RequestInit) => {
    const { hostname } = new URL(input);
    // A registry question about 'home' is answered as unknown and not noted, so it cannot add to
    // the three attempts counted for 'bar-uno'.
    if (init?.body?.toString().includes('home')) return Response.json({}, { status: 404 });
    asked.push(hostname);
    return hostname === 'registry.test' ? registry() : backend();
  });
});

test('a new organization is looked up, proved and remembered; connects at once share that', async () => {
  const tenants = new TenantService();
  const [first, second] = await Promise.all([
    tenants.connectToOrganizationBySlug('bar-uno'),
    tenants.connectToOrganizationBySlug('bar-uno'),
  ]);
  expect(first).toBe(second);
  // One request to each, registry first: the second connect added none of its own.
  expect(asked).toEqual(['registry.test', 'bar-uno.test']);
  expect(readCachedCredentials('bar-uno')).toEqual({
    supabaseUrl: 'http://bar-uno.test',
    supabaseAnonKey: 'key',
  });

  tenants.disconnect();
  localStorage.setItem('currentOrganizationSlug', 'of-another-window');
  expect(tenants.getCurrentOrganizationSlug()).toBe('bar-uno');
  expect(() => tenants.getCurrentClient()).toThrow('No organization client connected.');
});

test('a reloaded window stays with its restaurant, whatever another one has opened since', async () => {
  vi.stubGlobal('sessionStorage', localStorage);
  startDevice();
  writeCurrentSlug('soda');
  localStorage.setItem('currentOrganizationSlug', 'bar');

  // Without this the import would return the module already loaded, with any state it holds, and
  // nothing would be read anew as after a reload.
  vi.resetModules();
  const reloaded = await import('../platform/known-backends');
  expect(reloaded.readCurrentSlug()).toBe('soda');
});

test('a known organization connects while nothing answers', async () => {
  registry = down;
  backend = down;
  saveCachedCredentials('bar-uno', { supabaseUrl: 'http://old.test', supabaseAnonKey: 'key' });
  const tenants = new TenantService();
  await tenants.connectToOrganizationBySlug('bar-uno');
  expect(tenants.getCurrentProjectRef()).toBe('old');
});

test('an organization that moved is found at the next connect', async () => {
  saveCachedCredentials('bar-uno', { supabaseUrl: 'http://old.test', supabaseAnonKey: 'key' });
  await new TenantService().connectToOrganizationBySlug('bar-uno');
  // The connect may end before the new address is stored, so the check is repeated until it holds.
  await vi.waitFor(() =>
    expect(readCachedCredentials('bar-uno')?.supabaseUrl).toBe('http://bar-uno.test'),
  );
});

// An undefined side keeps its working answer from beforeEach. The reply { id: 1 } fails in
// parseOrganization, as its id is no string; 'away' is the text reasonOf takes from the body.
test.each([
  [
    'unknown to the registry',
    () => Response.json({}, { status: 404 }),
    undefined,
    "Organization with slug 'bar-uno' not found in registry",
  ],
  [
    'a registry that talks nonsense',
    () => Response.json({ id: 1 }),
    undefined,
    "Organization with slug 'bar-uno' not found in registry",
  ],
  ['a registry that is out of reach', down, undefined, 'Failed to fetch'],
  [
    'a registry without its database',
    () => Response.json({ error: 'away' }, { status: 503 }),
    undefined,
    'away',
  ],
  ['a backend that is gone', undefined, down, 'Unable to connect to database'],
])(
  '%s fails after three attempts, and leaves the old connection',
  async (_, ofRegistry, ofBackend, message) => {
    saveCachedCredentials('home', { supabaseUrl: 'http://home.test', supabaseAnonKey: 'key' });
    const tenants = new TenantService();
    const home = await tenants.connectToOrganizationBySlug('home');
    registry = ofRegistry ?? registry;
    backend = ofBackend ?? backend;
    // Drops what connecting to 'home' has asked, so that only the failing connect is counted.
    asked.length = 0;
    await expect(tenants.connectToOrganizationBySlug('bar-uno')).rejects.toThrow(message);
    expect(
      asked.filter((host) => host === (ofBackend ? 'bar-uno.test' : 'registry.test')),
    ).toHaveLength(3);
    expect(tenants.getCurrentClient()).toBe(home);
  },
);

test.each([
  [' Mi  Bar--Central! ', 'mi-bar-central'],
  ['Café Luna', 'caf-luna'],
  ['¡!', ''],
])('%s is filed as %s', (name, slug) => {
  // Spaces turn into hyphens before other characters are dropped, or words would run together:
  // 'Café Luna' becomes 'café-luna', then 'caf-luna'. Of '¡!' nothing remains, and registryKeyOf
  // then falls back to the trimmed text.
  expect(normalizeSlug(name)).toBe(slug);
});
