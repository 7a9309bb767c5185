import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { Tab } from '../../tabs/tab';
import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
} from '../../ui/alert-dialog';
import { findCashBalanceForDate } from '../close-out-dates';
import type { CashDay } from '../summary/cash-summary';

const OPEN_TABS_ALERT_LIMIT = 8;

/** Says once whose money is not in the close-out yet. */
export function OpenTabsAlert({ day, openTabs }: { day: CashDay; openTabs: Tab[] }) {
  const translator = useTranslator();
  const [isDismissed, setIsDismissed] = useState(false);
  const isOpen =
    !isDismissed && openTabs.length > 0 && !findCashBalanceForDate(day.date, day.balances);
  const more = openTabs.length - OPEN_TABS_ALERT_LIMIT;
  return (
    <AlertDialog open={isOpen} onOpenChange={() => setIsDismissed(true)}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{translator('Cash.openTabsAlertTitle')}</AlertDialogTitle>
          <AlertDialogDescription>
            {translator('Cash.openTabsAlertDescription')}
          </AlertDialogDescription>
        </AlertDialogHeader>
        <ul className="list-disc pl-5 text-sm">
          {openTabs.slice(0, OPEN_TABS_ALERT_LIMIT).map(({ id, customerName }) => (
            <li key={id} className="break-words">
              {customerName}
            </li>
          ))}
        </ul>
        {more > 0 && (
          <p className="text-muted-foreground text-sm">
            {translator('Cash.openTabsAndMore', { count: String(more) })}
          </p>
        )}
        <AlertDialogFooter>
          <AlertDialogAction>{translator('Global.accept')}</AlertDialogAction>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}
