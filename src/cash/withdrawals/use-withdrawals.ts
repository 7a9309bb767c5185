import { useMutation } from '@tanstack/react-query';
import { useState } from 'react';
import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import { readNow } from '../../data/read-now';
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
import { cashBalancesQuery } from '../cash-day-queries';
import { findCashBalanceForDate } from '../close-out-dates';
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

type Taken = Pick<CashWithdrawal, 'amount' | 'justification'> & {
  /** Somebody knows that the day is closed, and wants it there all the same. */
  allowsClosedDay: boolean;
};

/**
 * Records a withdrawal of a business date, and prints its slip where there is a printer. False when the
 * day is closed, perhaps by another device a moment ago: somebody has to be asked first.
 */
export function useCreateWithdrawal(date: string) {
  const { user } = useAuth();
  const { currentOrganization } = useOrganizationContext();
  const userName = useOperatorName();
  const { succeed, fail } = useOutcome();
  // Pressed again after a lost answer, it is still the same withdrawal.
  const [id] = useState(generateUuid);
  return useMutation({
    mutationFn: async ({ allowsClosedDay, ...taken }: Taken) => {
      if (!user) throw new Error('User not authenticated');
      if (!currentOrganization) throw new Error('No organization selected');
      const { id: organizationId } = currentOrganization;
      if (!allowsClosedDay) {
        const balances = await readNow(cashBalancesQuery(organizationId));
        if (findCashBalanceForDate(date, balances)) return false;
      }
      const withdrawal = await cashWithdrawalService.createCashWithdrawal({
        ...taken,
        id,
        date,
        withdrawnBy: user.id,
        organizationId,
      });
      void printThermalTicket(
        (settings) =>
          buildCashWithdrawalTemplate(
            { ...withdrawal, userName, organizationName: currentOrganization.name },
            settings,
          ),
        currentOrganization.currency,
      );
      return true;
    },
    onSuccess: (isRecorded) => isRecorded && succeed('Withdrawals.withdrawalCreated'),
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
