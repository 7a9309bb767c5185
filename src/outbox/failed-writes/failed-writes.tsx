import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { documentAttemptsService } from '../../sales/invoicing/document-attempts-service';
import { useOrganizationContext } from '../../session/organization-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { lazyPart } from '../../ui/lazy-page';
import { useFailedWrites } from '../unsent-writes';

const FailedWritesDialog = lazyPart('FailedWritesDialog', () => import('./failed-writes-dialog'));

const missingDocumentsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: [...queryKeys.salesWithoutDocument(organizationId), 'count'],
    queryFn: () => documentAttemptsService.countMissing(organizationId),
  });

/**
 * Orders and payments that the backend refused, and sales without the electronic document that they
 * should have. There only when there are any.
 */
export function FailedWrites() {
  const writes = useFailedWrites(useOrganizationContext().currentOrganization?.id);
  const { data: missingDocuments = 0 } = useOrganizationQuery(missingDocumentsQuery, {
    refetchInterval: 60_000,
  });
  return (
    writes.length + missingDocuments > 0 && (
      <FailedWritesDialog writes={writes} missingDocuments={missingDocuments} />
    )
  );
}
