import { useFailedWrites } from '../../pos/offline/unsent-writes';
import { useOrganizationContext } from '../../session/organization-context';
import { lazyPart } from '../../ui/lazy-page';

const FailedWritesDialog = lazyPart('FailedWritesDialog', () => import('./failed-writes-dialog'));

/** Orders and payments that the backend refused. There only when there are any. */
export function FailedWrites() {
  const writes = useFailedWrites(useOrganizationContext().currentOrganization?.id);
  return writes.length > 0 && <FailedWritesDialog writes={writes} />;
}
