import { useOrganizationContext } from '../../session/organization-context';
import { lazyPart } from '../../ui/lazy-page';
import { useFailedWrites } from '../unsent-writes';

const FailedWritesDialog = lazyPart('FailedWritesDialog', () => import('./failed-writes-dialog'));

/** Orders and payments that the backend refused. There only when there are any. */
export function FailedWrites() {
  const writes = useFailedWrites(useOrganizationContext().currentOrganization?.id);
  return writes.length > 0 && <FailedWritesDialog writes={writes} />;
}
