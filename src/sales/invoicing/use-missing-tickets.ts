/*
 * Issues the tickets of a list of sales one after the other, then sums up the run in at most one
 * error and one success message. A refusal concerns a single sale and lets the loop go on, while
 * an exception ends it. The sales are read again afterwards in either case.
 */
import { useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { knownReason } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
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

  const explain = (description?: string) =>
    notify.error(translator('Invoices.ticketCreationFailed'), { description });

  const issueAll = async () => {
    let issued = 0;
    let refusal: string | undefined;
    try {
      // Each ticket is awaited before the next one starts. Results that are neither issued nor
      // refused are passed over without a message.
      for (const sale of sales) {
        const result = await issueTicket(sale, { currency: organization?.currency });
        // Only the last refusal is kept, so ten refused sales give one message and not ten.
        if (result.isIssued) issued++;
        // One that is refused keeps no other waiting.
        else if (result.reason === 'refused') refusal = result.message;
      }
      if (refusal !== undefined) explain(refusal);
    } catch (error) {
      // An unknown reason leaves the description out.
      const reason = knownReason(error);
      explain(reason && translator(reason));
    }
    // Stands after the catch, because tickets issued before an exception count too: if the third
    // of five sales throws, this still reports 2.
    if (issued > 0) notify.success(translator('Invoices.ticketsCreated', { count: `${issued}` }));
    if (organization) {
      void cache.invalidateQueries({ queryKey: queryKeys.salesAll(organization.id) });
    }
  };

  return { isIssuing: isProcessing, issueAll: () => handleAction(issueAll) };
}
