import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { useCurrency } from '../../session/use-organization';

/** What the cells of all logs have in common. */
export function useLogCells() {
  const translator = useTranslator();
  const { formatDateTime } = useDateFormatter();
  const { formatAmount } = useCurrency();
  return {
    translator,
    formatAmount,
    /** Among other facts; the hour stays beside its date. */
    formatDateTime: (date: Date) => formatDateTime(date).replace(' ', '\u00a0'),
    time: (date: Date) => <span className="whitespace-nowrap">{formatDateTime(date)}</span>,
    orUnknown: (name: string | null | undefined) => name || translator('Global.unknown'),
    /** Amounts were not recorded from the beginning. */
    recordedAmount: (amount: number | null) =>
      amount === null ? translator('Logs.notRecorded') : formatAmount(amount),
  };
}
