import { randomBytes, randomUUID } from 'node:crypto';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createClient } from '@supabase/supabase-js';
import { inject } from 'vitest';
import { type AreaSettings, createAreas } from '../areas';
import { signAccessToken, signProjectKey } from '../auth/tokens';
import { connectServer } from '../database/server';
import { startHttpServer } from '../http/server';
import { Switches } from '../http/switches';
import { localFetch, localWebSocket } from '../local-network';
import type { Project } from '../project';
import { forgetCatalogue } from '../rest/catalogue';
import type { Template } from './templates';

export interface Person {
  id: string;
  email: string;
  /** An access token that lasts an hour. */
  token: string;
}

/**
 * A project of the test file's own, served over HTTP.
 *
 *     const project = await openTestProject('organization');
 *     afterAll(project.close);
 */
export async function openTestProject(template: Template, settings: Partial<AreaSettings> = {}) {
  const server = await connectServer(inject('postgres'));
  const slug = `test-${randomUUID().slice(0, 8)}`;
  await server.copyDatabase(template, slug);
  const signingKey = randomBytes(32);
  const switches = new Switches();
  const project: Project = {
    slug,
    ...server.connect(slug),
    signingKey,
    publicKey: await signProjectKey(signingKey, slug, 'anon'),
    serviceKey: await signProjectKey(signingKey, slug, 'service_role'),
    url: '',
    folder: mkdtempSync(join(tmpdir(), `mokara-${slug}-`)),
  };
  const http = await startHttpServer({
    findProject: (name) => (name === slug ? project : undefined),
    areas: createAreas(settings),
    port: 0,
    switches,
  });
  project.url = `http://${slug}.localhost:${http.port}`;

  const client = (key: string, token?: string) => {
    const made = createClient(project.url, key, {
      auth: {
        persistSession: false,
        autoRefreshToken: false,
        detectSessionInUrl: false,
        // Clients that share a key warn about each other.
        storageKey: randomUUID(),
      },
      global: { fetch: localFetch, headers: token ? { Authorization: `Bearer ${token}` } : {} },
      realtime: { transport: localWebSocket },
    });
    if (token) made.realtime.setAuth(token);
    return made;
  };

  return {
    /** What the areas of the backend get; for tests of the backend itself. */
    project,
    url: project.url,
    publicKey: project.publicKey,
    serviceKey: project.serviceKey,
    switches,

    /** Runs SQL as the owner of the database, for whom row security is off. */
    sql: async <Row = Record<string, unknown>>(text: string, values?: unknown[]) => {
      const { rows } = await project.owner.query(text, values);
      if (/\b(create|alter|drop)\b/i.test(text)) forgetCatalogue(project);
      return rows as Row[];
    },

    /** Adds an account, without going through a sign-up. */
    addPerson: async (email = `${randomUUID().slice(0, 8)}@example.com`): Promise<Person> => {
      const id = randomUUID();
      await project.owner.query(
        'insert into auth.users (id, email, email_confirmed_at) values ($1, $2, now())',
        [id, email],
      );
      const user = { id, email, user_metadata: {}, app_metadata: {} };
      const { token } = await signAccessToken(project, user, randomUUID(), 3600);
      return { id, email, token };
    },

    /** Clients of the real library: nobody signed in, one person, or the service key. */
    asAnyone: () => client(project.publicKey),
    as: (person: Person) => client(project.publicKey, person.token),
    asService: () => client(project.serviceKey),

    close: async () => {
      await http.stop();
      await Promise.all([project.pool.end(), project.owner.end()]);
      await server.dropDatabase(slug);
      await server.stop();
      rmSync(project.folder, { recursive: true, force: true });
    },
  };
}

export type TestProject = Awaited<ReturnType<typeof openTestProject>>;
