/*
 * Gathers the failed writes and the ids of sales without a document, and renders the dialog only
 * when there is at least one of them. The dialog and the document service are loaded on demand.
 */
import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { useOrganizationContext } from '../../session/organization-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { lazyPart } from '../../ui/lazy-page';
import { useFailedWrites } from '../unsent-writes';

const FailedWritesDialog = lazyPart('FailedWritesDialog', () => import('./failed-writes-dialog'));

/**
 * The key extends that of the sales list in the dialog by 'ids', so invalidating the shorter key
 * refreshes both.
 */
const missingDocumentsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: [...queryKeys.salesWithoutDocument(organizationId), 'ids'],
    queryFn: async () => {
      const service = await import('../../sales/invoicing/document-attempts-service');
      return service.documentAttemptsService.findMissing(organizationId);
    },
  });

/**
 * Orders and payments that the backend refused, and sales without the electronic document that they
 * should have. There only when there are any.
 */
export function FailedWrites() {
  const { currentOrganization } = useOrganizationContext();
  const writes = useFailedWrites(currentOrganization?.id);
  const { data = [] } = useOrganizationQuery(missingDocumentsQuery, { refetchInterval: 60_000 });
  // The query runs for every organization, but its answer counts only where digital invoices are
  // enabled.
  const missingDocuments = currentOrganization?.digitalInvoicesEnabled ? data : [];
  return (
    writes.length + missingDocuments.length > 0 && (
      <FailedWritesDialog writes={writes} missingDocuments={missingDocuments} />
    )
  );
}
