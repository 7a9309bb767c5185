import { useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { useTranslator } from '../../i18n/language-context';
import { errorMessage } from '../../platform/failures';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';
import { useProcessingGuard } from '../../ui/use-processing-guard';
import type { Sale } from '../sale';
import { issueTicket } from './sale-documents';

/** Makes up for an evening on which the service accepted nothing. */
export function useMissingTickets(sales: Sale[]) {
  const translator = useTranslator();
  const cache = useQueryClient();
  const { currentOrganization: organization } = useOrganizationContext();
  const { isProcessing, handleAction } = useProcessingGuard({ delay: 0 });

  const issueAll = async () => {
    let issued = 0;
    try {
      // Of those that were sent before, somebody has to say whether they exist.
      for (const sale of sales.filter(({ isDocumentUnclear }) => !isDocumentUnclear)) {
        const result = await issueTicket(sale, { currency: organization?.currency });
        if (result.isIssued) issued++;
        else if (result.reason === 'refused') throw new Error(result.message);
      }
    } catch (error) {
      notify.error(translator('Invoices.ticketCreationFailed'), {
        description: errorMessage(error),
      });
    }
    if (issued > 0) notify.success(translator('Invoices.ticketsCreated', { count: `${issued}` }));
    if (organization) {
      void cache.invalidateQueries({ queryKey: queryKeys.salesAll(organization.id) });
    }
  };

  return { isIssuing: isProcessing, issueAll: () => handleAction(issueAll) };
}
