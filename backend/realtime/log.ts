import { randomBytes } from 'node:crypto';
import type { Client } from 'pg';
import { LogicalReplicationService, type Pgoutput, PgoutputPlugin } from 'pg-logical-replication';
import type { Project } from '../project';

/** Values as PostgreSQL writes them; undefined where it left a large unchanged one out. */
export type Texts = Record<string, string | null | undefined>;

export interface Change {
  type: 'INSERT' | 'UPDATE' | 'DELETE';
  table: Pgoutput.MessageRelation;
  committedAt: string;
  /** Of the transaction. */
  xid: number;
  row?: Texts;
  /** Whole where the table's replica identity is full, else only its key. */
  old?: Texts;
}

/** A slot that lives as long as its connection: a crash leaves none behind to fill the disk. */
class PassingSlot extends PgoutputPlugin {
  override async start(client: Client, name: string, from: string) {
    await client.query(
      `CREATE_REPLICATION_SLOT "${name}" TEMPORARY LOGICAL pgoutput (SNAPSHOT 'nothing')`,
    );
    return super.start(client, name, from);
  }
}

type Commit = Pick<Change, 'committedAt' | 'xid'>;

const toChange = (message: Pgoutput.Message, commit: Commit): Change | undefined => {
  switch (message.tag) {
    case 'insert':
      return { type: 'INSERT', table: message.relation, ...commit, row: message.new };
    case 'update': {
      const old = message.old ?? message.key ?? undefined;
      return { type: 'UPDATE', table: message.relation, ...commit, row: message.new, old };
    }
    case 'delete': {
      const old = message.old ?? message.key ?? undefined;
      return { type: 'DELETE', table: message.relation, ...commit, old };
    }
  }
};

/** Reads what is committed from now on, transaction by transaction, from the database's log. */
export async function followLog(
  project: Project,
  onCommit: (changes: Change[]) => void,
  onLost: (error: unknown) => void,
) {
  const { connectionString, options } = project.owner.options;
  const service = new LogicalReplicationService({ connectionString, options });
  let changes: Change[] = [];
  let commit: Commit = { committedAt: '', xid: 0 };

  service.on('data', (_position, message: Pgoutput.Message) => {
    if (message.tag === 'begin') {
      const committedAt = new Date(Number(message.commitTime) / 1000).toISOString();
      commit = { committedAt, xid: message.xid };
    } else if (message.tag === 'relation') {
      // Dates and amounts would lose digits on the way through JavaScript.
      for (const column of message.columns) column.parser = (text) => text;
    } else if (message.tag === 'commit') {
      if (changes.length > 0) onCommit(changes);
      changes = [];
    } else {
      const change = toChange(message, commit);
      if (change) changes.push(change);
    }
  });

  await new Promise<void>((resolve, reject) => {
    const lose = (error: unknown) => {
      service.destroy().catch(() => {
        // The connection is gone already.
      });
      reject(error);
      onLost(error);
    };
    service.on('error', lose);
    service.on('start', resolve);
    const plugin = new PassingSlot({ protoVersion: 1, publicationNames: ['supabase_realtime'] });
    service.subscribe(plugin, `feed_${randomBytes(8).toString('hex')}`).catch(lose);
  });
  return async () => {
    await service.destroy();
  };
}
