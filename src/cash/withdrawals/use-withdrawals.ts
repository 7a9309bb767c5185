import { useMutation } from '@tanstack/react-query';
import { useState } from 'react';
import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { generateUuid } from '../../platform/uuid';
import { buildCashWithdrawalTemplate } from '../../printing/documents/cash-withdrawal';
import { printThermalTicket } from '../../printing/printers/print-thermal-ticket';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import { notify } from '../../ui/notify';
import type { CashWithdrawal } from '../cash-day';
import { useOperatorName } from '../use-operator-name';
import { cashWithdrawalService } from './cash-withdrawal-service';

const refresh = (organizationId = '') =>
  queryClient.invalidateQueries({ queryKey: queryKeys.cashWithdrawalsAll(organizationId) });

function useOutcome() {
  const translator = useTranslator();
  return {
    succeed: (text: TranslationKey) =>
      notify.success(translator('Withdrawals.success'), { description: translator(text) }),
    fail: (error: unknown, text: TranslationKey) =>
      notify.error(translator('Withdrawals.error'), {
        description: describeFailure(error, translator) || translator(text),
      }),
  };
}

/** Records a withdrawal of a business date, and prints its slip where there is a printer. */
export function useCreateWithdrawal(date: string) {
  const { user } = useAuth();
  const { currentOrganization } = useOrganizationContext();
  const userName = useOperatorName();
  const { succeed, fail } = useOutcome();
  // Pressed again after a lost answer, it is still the same withdrawal.
  const [id] = useState(generateUuid);
  return useMutation({
    mutationFn: async (taken: Pick<CashWithdrawal, 'amount' | 'justification'>) => {
      if (!user) throw new Error('User not authenticated');
      if (!currentOrganization) throw new Error('No organization selected');
      const withdrawal = await cashWithdrawalService.createCashWithdrawal({
        ...taken,
        id,
        date,
        withdrawnBy: user.id,
        organizationId: currentOrganization.id,
      });
      void printThermalTicket(
        (settings) =>
          buildCashWithdrawalTemplate(
            { ...withdrawal, userName, organizationName: currentOrganization.name },
            settings,
          ),
        currentOrganization.currency,
      );
    },
    onSuccess: () => succeed('Withdrawals.withdrawalCreated'),
    onError: (error) => fail(error, 'Withdrawals.createError'),
    onSettled: () => void refresh(currentOrganization?.id),
  });
}

export function useDeleteWithdrawal() {
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const { succeed, fail } = useOutcome();
  return useMutation({
    mutationFn: cashWithdrawalService.deleteCashWithdrawal,
    onSuccess: () => succeed('Withdrawals.withdrawalDeleted'),
    onError: (error) => fail(error, 'Withdrawals.deleteError'),
    onSettled: () => refresh(organizationId),
  });
}
