import { useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { knownReason } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { errorMessage } from '../../platform/failures';
import { useOrganizationContext } from '../../session/organization-context';
import { paymentRateOf } from '../../tabs/payments/payments';
import { usePaymentMethods } from '../../tabs/payments/use-payment-methods';
import { notify } from '../../ui/notify';
import { useProcessingGuard } from '../../ui/use-processing-guard';
import type { Sale } from '../sale';
import { salesService } from '../sales-service';
import { reassignSalePaymentMethod, toStoredPayments } from './sale-payments';
import { useFollowing } from './use-following';

/** The payments of a sale as they are stored, and the way to correct their methods. */
export function useSalePayments(sale: Sale) {
  const translator = useTranslator();
  const cache = useQueryClient();
  const { currentOrganization: organization } = useOrganizationContext();
  const { paymentMethods, isLoading } = usePaymentMethods();
  const [payments, setPayments] = useFollowing(sale.paymentMethods);
  const { isProcessing, handleAction } = useProcessingGuard({ delay: 0 });

  const correct = async (paymentId: string, methodId: string) => {
    const corrected = reassignSalePaymentMethod(
      payments,
      paymentMethods,
      paymentId,
      methodId,
      paymentRateOf(organization),
    );
    if (!corrected) return;
    try {
      const stored = toStoredPayments(corrected, sale.totalDollarsReceived);
      await salesService.updateSalePaymentMethods(sale.id, stored);
      // The next correction begins from here.
      setPayments(corrected);
      void cache.invalidateQueries({ queryKey: queryKeys.salesAll(sale.organizationId) });
    } catch (error) {
      console.error('The payment could not be corrected:', errorMessage(error));
      notify.error(translator(knownReason(error) ?? 'Errors.unexpectedError'));
    }
  };

  return {
    payments,
    paymentMethods,
    isLoading,
    isSaving: isProcessing,
    correct: (paymentId: string, methodId: string) =>
      handleAction(() => correct(paymentId, methodId)),
  };
}
