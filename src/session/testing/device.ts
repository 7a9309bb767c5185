import { randomUUID } from 'node:crypto';
import { vi } from 'vitest';
import { localFetch, localWebSocket } from '../../../backend/local-network';
import type { TestProject } from '../../../backend/testing/project';
import { saveCachedCredentials, writeCurrentSlug } from '../../platform/known-backends';

/** Keeps its entries as properties, as the browser's own storage does. */
class FakeStorage {
  getItem = (key: string) => (Object.hasOwn(this.#entries, key) ? this.#entries[key] : null);
  setItem = (key: string, value: string) => {
    this.#entries[key] = value;
  };
  removeItem = (key: string) => {
    delete this.#entries[key];
  };
  #entries: Record<string, string>;
  constructor(entries: Record<string, string>) {
    this.#entries = entries;
  }
}

/** A tablet: storage, a window, and a network that knows the local backend. */
export function startDevice() {
  const entries: Record<string, string> = {};
  const methods = new FakeStorage(entries);
  const storage = new Proxy(entries, {
    get: (_, key) => (key in methods ? methods[key as keyof FakeStorage] : undefined),
  });
  const page = Object.assign(new EventTarget(), {
    location: { pathname: '/tabs', href: 'http://localhost/tabs', hash: '' },
  });
  vi.stubGlobal('localStorage', storage);
  vi.stubGlobal('window', page);
  vi.stubGlobal('document', Object.assign(new EventTarget(), { visibilityState: 'visible' }));
  vi.stubGlobal('navigator', { onLine: true, language: 'en-US' });
  vi.stubGlobal('fetch', localFetch);
  vi.stubGlobal('WebSocket', localWebSocket);
  return { stored: entries };
}

/** An organization with its members; the device has been there before. */
export async function openOrganization(project: TestProject) {
  const id = randomUUID();
  const { slug } = project.project;
  const visitor = project.asAnyone();
  await project.sql('insert into organizations (id, name, slug) values ($1, $2, $3)', [
    id,
    'Soda Tapia',
    slug,
  ]);
  saveCachedCredentials(slug, { supabaseUrl: project.url, supabaseAnonKey: project.publicKey });
  writeCurrentSlug(slug);

  return {
    id,
    slug,
    addAccount: async (email: string, role?: string) => {
      const { data, error } = await visitor.auth.signUp({ email, password: 'gallo pinto' });
      if (!data.user) throw error;
      if (role) {
        await project.sql(
          'insert into organization_memberships (user_id, organization_id, role) values ($1, $2, $3)',
          [data.user.id, id, role],
        );
      }
      return data.user.id;
    },
  };
}
