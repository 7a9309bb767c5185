import { createHmac } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Client, DatabaseError, escapeIdentifier, escapeLiteral, Pool, type PoolConfig } from 'pg';
import { startPostgres } from './postgres';

export interface DatabaseServer {
  /** Makes a project's database with all that the hosted service gives a new project. */
  createProjectDatabase: (name: string) => Promise<void>;
  /** Copies a database to which nobody is connected. */
  copyDatabase: (template: string, name: string) => Promise<void>;
  dropDatabase: (name: string) => Promise<void>;
  listDatabases: () => Promise<string[]>;
  /** Refuses a server on which registers would not hear of each other. Each project needs a feed. */
  requireChangeFeeds: (projects: number) => Promise<void>;
  /** The two logins of `Project`. End both before the server stops. */
  connect: (name: string, connections?: number) => { pool: Pool; owner: Pool };
  stop: () => Promise<void>;
}

const script = (path: string) => readFileSync(join(import.meta.dirname, '..', path), 'utf8');

/** What a new project is made of, in order. */
const projectScripts = [
  'database/bootstrap/project.sql',
  'database/bootstrap/auth.sql',
  'auth/auth.sql',
  'database/bootstrap/storage.sql',
  'database/bootstrap/vault.sql',
];

// Answers carry dates in UTC, as the hosted service sends them.
const settings = '-c timezone=UTC -c jit=off';
// A month of sales is sorted in memory, not on the disk.
const callerSettings = `${settings} -c statement_timeout=60s -c work_mem=16MB`;

/** Unheard, the loss of a connection would end the process. */
function hearLosses(pool: Pool, name: string) {
  pool.on('error', (error) => {
    if (!pool.ending) console.error(`Lost a connection to ${name}:`, error.message);
  });
  // A query under way reports the loss itself.
  pool.on('connect', (client) => client.on('error', () => {}));
}

const withoutRights = (user: string) => (error: unknown) => {
  if (!(error instanceof DatabaseError) || error.code !== '42501') throw error;
  const command = `alter role ${escapeIdentifier(user)} superuser`;
  throw new Error(
    `The user in DATABASE_URL needs more rights. Run this in PostgreSQL: ${command};`,
  );
};

async function requireChangeFeeds(administrator: Pool, projects: number) {
  const { rows } = await administrator.query<{ name: string; value: string }>(
    `select name, setting as value from pg_settings
     where name = 'wal_level' and setting <> 'logical'
       or name = 'max_replication_slots'
         and setting::int < $1 + (select count(*) from pg_replication_slots)
       or name = 'max_wal_senders'
         and setting::int < $1 + (select count(*) from pg_stat_replication)
     order by name`,
    [projects],
  );
  if (rows.length === 0) return;
  const commands = rows.map(({ name, value }) => {
    const needed = name === 'wal_level' ? 'logical' : Number(value) + projects;
    return `alter system set ${name} = ${needed};`;
  });
  throw new Error(
    `With the settings of this PostgreSQL, registers would not hear of each other. Run this in it, and restart it: ${commands.join(' ')}`,
  );
}

/** `url` logs in as a superuser of a PostgreSQL that runs elsewhere. */
export async function connectServer(url: string): Promise<DatabaseServer> {
  const address = new URL(url);
  if (!address.password) throw new Error('DATABASE_URL needs a user and a password.');
  // Every backend on a server must find the same logins, so they follow from the password it has.
  const password = (role: string) =>
    createHmac('sha256', decodeURIComponent(address.password)).update(role).digest('base64url');
  const login = (name: string, role: string) => {
    const own = new URL(url);
    own.username = role;
    own.password = password(role);
    own.pathname = `/${encodeURIComponent(name)}`;
    return own.href;
  };

  // Stays open: it shows a second backend that this server is in use.
  const administrator = new Pool({ connectionString: url, max: 1, idleTimeoutMillis: 0 });
  hearLosses(administrator, 'the database server');
  const passwords = ['authenticator', 'project_owner'].map(
    (role) => `alter role ${role} password ${escapeLiteral(password(role))};`,
  );
  await administrator
    .query(script('database/bootstrap/roles.sql') + passwords.join('\n'))
    .catch(withoutRights(decodeURIComponent(address.username)));

  const create = (name: string, template: string) =>
    administrator.query(
      `create database ${escapeIdentifier(name)} owner project_owner
       template ${escapeIdentifier(template)} strategy file_copy`,
    );
  const dropDatabase = async (name: string) => {
    // A change feed that is just closing still holds on to it, and force does not reach that one.
    await administrator.query(
      `select pg_terminate_backend(active_pid, 5000) from pg_replication_slots
       where database = $1 and active`,
      [name],
    );
    await administrator.query(`drop database if exists ${escapeIdentifier(name)} with (force)`);
  };

  return {
    createProjectDatabase: async (name) => {
      await create(name, 'template1');
      const owner = new Client({ connectionString: login(name, 'project_owner') });
      try {
        await owner.connect();
        await owner.query(projectScripts.map(script).join('\n'));
      } catch (error) {
        await owner.end();
        await dropDatabase(name);
        throw error;
      }
      await owner.end();
    },
    copyDatabase: async (template, name) => {
      await create(name, template);
    },
    dropDatabase,
    listDatabases: async () => {
      const { rows } = await administrator.query<{ datname: string }>(
        'select datname from pg_database',
      );
      return rows.map(({ datname }) => datname);
    },
    requireChangeFeeds: (projects) => requireChangeFeeds(administrator, projects),
    connect: (name, connections = 20) => {
      const open = (role: string, config: PoolConfig) => {
        const pool = new Pool({ connectionString: login(name, role), ...config });
        hearLosses(pool, name);
        return pool;
      };
      return {
        pool: open('authenticator', {
          // A new connection has to learn every table first, and the next order would wait for that.
          min: 2,
          max: connections,
          options: callerSettings,
          pipeline: true,
        }),
        owner: open('project_owner', { max: 5, options: settings }),
      };
    },
    stop: () => administrator.end(),
  };
}

/** The PostgreSQL under `folder`, started for this backend alone. */
export async function startServer(folder: string, flags?: string[]): Promise<DatabaseServer> {
  const postgres = await startPostgres(folder, flags);
  const server = await connectServer(postgres.url).catch(async (error) => {
    await postgres.stop();
    throw error;
  });
  return {
    ...server,
    stop: async () => {
      await server.stop();
      await postgres.stop();
    },
  };
}
