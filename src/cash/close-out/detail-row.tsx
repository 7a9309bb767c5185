import type { ReactNode } from 'react';
import { Button } from '../../ui/button';

type DetailRowProps = {
  label: ReactNode;
  note?: ReactNode;
  /** As it is to be read, with its sign. */
  amount: string;
  onClick?: () => void;
};

/** One of the amounts that an expected sum is made of. */
export const DetailRow = ({ label, note, amount, onClick }: DetailRowProps) => (
  <div className="flex items-baseline justify-between gap-4 text-sm">
    <span className="min-w-0 text-muted-foreground">
      {onClick ? (
        <Button variant="link" className="h-auto whitespace-normal p-0 text-left" onClick={onClick}>
          {label}
        </Button>
      ) : (
        label
      )}
      {note && <span className="ml-2 text-xs">{note}</span>}
    </span>
    <span className="shrink-0 tabular-nums">{amount}</span>
  </div>
);
