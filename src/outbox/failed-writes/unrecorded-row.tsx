/*
 * Lays out one entry of the dialog, for writes and sales alike: title and amount, facts, reason,
 * and the buttons passed as children.
 */
import type { ReactNode } from 'react';
import { useCurrency } from '../../session/use-organization';

type UnrecordedRowProps = {
  title: string;
  amount?: number;
  facts: string[];
  reason: ReactNode;
  /** What can be done about it. */
  children: ReactNode;
};

export function UnrecordedRow({ title, amount, facts, reason, children }: UnrecordedRowProps) {
  const { formatAmount } = useCurrency();
  // The first fact has to be the time; the others follow it after a dot. ['8:15', '2 Agua', '1
  // Flan'] becomes "8:15 · 2 Agua, 1 Flan".
  const [time, ...lines] = facts;
  return (
    <li className="grid gap-2 border-b py-4 last:border-0">
      <div className="flex justify-between gap-4 font-medium">
        <h3 className="min-w-0 break-words">{title}</h3>
        {amount !== undefined && <span>{formatAmount(amount)}</span>}
      </div>
      <p className="text-muted-foreground text-sm">
        {time}
        {lines.length > 0 && ` · ${lines.join(', ')}`}
      </p>
      <p className="text-sm">{reason}</p>
      <div className="flex flex-wrap justify-end gap-2">{children}</div>
    </li>
  );
}
