import { memo } from 'react';
import { cn } from '../../ui/cn';

type OpenTabRowProps = {
  tabId: string;
  customerName: string;
  lines: string;
  total: string;
  openedAt: string;
  isSelected: boolean;
  onSelect: (tabId: string) => void;
};

/** Only texts come in, so that a refreshed list draws only the rows that read differently. */
export const OpenTabRow = memo(function OpenTabRow({
  tabId,
  customerName,
  lines,
  total,
  openedAt,
  isSelected,
  onSelect,
}: OpenTabRowProps) {
  return (
    <li>
      <button
        type="button"
        aria-current={isSelected || undefined}
        onClick={() => onSelect(tabId)}
        className={cn(
          'grid min-h-14 w-full grid-cols-[minmax(0,1fr)_auto] items-center gap-x-3 rounded-md border border-transparent px-3 py-1.5 text-left outline-offset-0 transition-colors',
          isSelected
            ? 'border-primary bg-primary/10 shadow-[inset_3px_0_0] shadow-primary'
            : 'hover:bg-accent active:bg-accent',
        )}
      >
        <span className="truncate font-medium">{customerName}</span>
        <span className="text-right font-semibold">{total}</span>
        <span className="truncate text-muted-foreground text-xs">{lines}</span>
        <span className="text-right text-muted-foreground text-xs">{openedAt}</span>
      </button>
    </li>
  );
});
