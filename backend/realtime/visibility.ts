import type { Project } from '../project';

const EPOCH = 2n ** 32n;

/**
 * Whether a snapshot such as `740:745:741,743` includes a transaction: 745 and later have not ended,
 * nor have the listed ones. The log counts transactions in 32 bits, snapshots in 64.
 */
export function isIncluded(snapshot: string, xid: number) {
  const [, end = '', open = ''] = snapshot.split(':');
  const next = BigInt(end);
  const sameEpoch = next - (next % EPOCH) + BigInt(xid >>> 0);
  const full = sameEpoch > next ? sameEpoch - EPOCH : sameEpoch;
  return full < next && !open.split(',').includes(String(full));
}

/**
 * The log tells of a commit a moment before other connections see its rows. Whoever asked then what
 * a listener may read would find nothing, and the change would never be told.
 */
export async function whenVisible(project: Project, xids: Set<number>) {
  for (;;) {
    const { rows } = await project.owner.query<{ snapshot: string }>(
      'select pg_current_snapshot()::text as snapshot',
    );
    const snapshot = rows[0]?.snapshot ?? '';
    if ([...xids].every((xid) => isIncluded(snapshot, xid))) return;
  }
}
