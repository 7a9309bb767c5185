/*
 * Keeps the list of projects in a private file and an open project for each in memory.
 * openProjects first checks that the file and the databases belong together, then works out
 * addresses anew, opens the projects one by one and writes the list back. From then on entries
 * mirrors the file and the projects map serves find and all; create has to keep both in step.
 */
import { randomBytes } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import { z } from 'zod';
import { signProjectKey } from './auth/tokens';
import type { DatabaseServer } from './database/server';
import { readPrivateFile, writePrivateFile } from './private-file';
import type { Project } from './project';

const FILE = 'projects.json';

const entry = z.object({
  slug: z.string(),
  url: z.string(),
  publicKey: z.string(),
  serviceKey: z.string(),
  signingKey: z.string(),
  database: z.string(),
});
type Entry = z.infer<typeof entry>;

export interface Projects {
  find: (slug: string) => Project | undefined;
  all: () => Project[];
  /** Old address → new one, where another port or domain than last time changed it. */
  moved: Map<string, string>;
  /** A new, empty one, such as the sign-up of an organization asks for. */
  create: (slug: string) => Promise<Project>;
  close: () => Promise<void>;
}

/**
 * One to 40 characters, with no hyphen at either end: "a" and "cafe-2" pass, "-cafe" and "Cafe" do
 * not.
 */
const isHostLabel = (slug: string) => /^[a-z0-9]([a-z0-9-]{0,38}[a-z0-9])?$/.test(slug);

async function describe(slug: string, url: string): Promise<Entry> {
  // Both project keys are signed with this secret, so they stop being valid if it is ever replaced
  // alone.
  const signingKey = randomBytes(32);
  return {
    slug,
    url,
    publicKey: await signProjectKey(signingKey, slug, 'anon'),
    serviceKey: await signProjectKey(signingKey, slug, 'service_role'),
    signingKey: signingKey.toString('base64'),
    // Never the name of a database that somebody else keeps on the same server.
    database: `${slug}-${randomBytes(4).toString('hex')}`,
  };
}

/** Going on with part of the data would look as if the rest had never been. */
async function requireWhole(server: DatabaseServer, folder: string, listed?: Entry[]) {
  const databases = await server.listDatabases();
  // With a list, each database on it must exist on the server. Without one, a projects folder that
  // is already there shows that the list was lost, whereas a new data folder has neither and
  // passes.
  const lost = listed
    ? listed.find(({ database }) => !databases.includes(database))?.database
    : existsSync(join(folder, 'projects')) && 'projects.json';
  if (lost)
    throw new Error(`${folder} is not complete, ${lost} is missing: put back a copy of it.`);
}

/** What `projects.json` in the data folder lists. */
export const readProjects = (folder: string) => readPrivateFile(join(folder, FILE), z.array(entry));

/** Opens them all, and makes new ones. */
export async function openProjects(
  server: DatabaseServer,
  folder: string,
  urlOf: (slug: string) => string,
): Promise<Projects> {
  const file = join(folder, FILE);
  const stored = await readProjects(folder);
  await requireWhole(server, folder, stored);
  const listed = stored ?? [];
  // Compares the stored address with today's, so it must run on the list as read, before the file
  // is overwritten with the new addresses.
  const moved = new Map(
    listed
      .map(({ slug, url }): [string, string] => [url, urlOf(slug)])
      .filter(([from, to]) => from !== to),
  );
  const entries = listed.map((project) => ({ ...project, url: urlOf(project.slug) }));

  const open = async (project: Entry): Promise<Project> => {
    const own = join(folder, 'projects', project.slug);
    await mkdir(own, { recursive: true, mode: 0o700 });
    return {
      ...project,
      signingKey: Buffer.from(project.signingKey, 'base64'),
      folder: own,
      ...server.connect(project.database),
    };
  };

  const projects = new Map<string, Project>();
  for (const project of entries) projects.set(project.slug, await open(project));
  await writePrivateFile(file, entries);

  const create = async (slug: string) => {
    if (!isHostLabel(slug)) {
      throw new Error(`"${slug}" cannot be an address: use up to 40 of a-z, 0-9 and "-".`);
    }
    // Looks in entries rather than the map, so a project whose database is still being made counts
    // as taken too.
    if (entries.some((project) => project.slug === slug)) {
      // The sign-up calls them otherwise.
      const keys = 'Its Anon Key is the "publicKey", and its Service Role Key the "serviceKey", in';
      throw new Error(`There is a project "${slug}" already. ${keys} ${file}.`);
    }
    const added = await describe(slug, urlOf(slug));
    entries.push(added);
    try {
      // The project is put in the map last, so find does not return it before its database exists
      // and the file lists it.
      await server.createProjectDatabase(added.database);
      const project = await open(added);
      await writePrivateFile(file, entries);
      projects.set(slug, project);
      return project;
    } catch (error) {
      // Without this the next successful create would write the failed project to the file, and
      // its slug would stay taken. A retry gets a fresh random database name.
      entries.splice(entries.indexOf(added), 1);
      throw error;
    }
  };

  return {
    find: (slug) => projects.get(slug),
    all: () => [...projects.values()],
    moved,
    create,
    close: async () => {
      // Every project holds two pools, and both must end.
      const pools = [...projects.values()].flatMap(({ pool, owner }) => [pool, owner]);
      await Promise.all(pools.map((pool) => pool.end()));
    },
  };
}
