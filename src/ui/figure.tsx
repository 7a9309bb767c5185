import type { ReactNode } from 'react';
import { cn } from './cn';

type FigureProps = {
  label: ReactNode;
  value: ReactNode;
  notes?: ReactNode;
  /** Names what a press opens, or is a link or button of its own. */
  action?: ReactNode;
  onClick?: () => void;
};

/** One amount that a page is about. On phones a row, so that four of them fit the screen. */
export function Figure({ label, value, notes, action, onClick }: FigureProps) {
  const Frame = onClick ? 'button' : 'div';
  return (
    <Frame
      type={onClick && 'button'}
      onClick={onClick}
      className={cn(
        'min-w-0 rounded-lg border bg-card px-4 py-3 text-left text-card-foreground',
        onClick && 'transition-colors hover:bg-accent',
      )}
    >
      <span className="@container grid h-full grid-cols-[minmax(0,1fr)_auto] content-start items-baseline gap-x-3 md:grid-cols-1 md:grid-rows-[auto_auto_1fr]">
        <span className="text-sm md:text-muted-foreground">{label}</span>
        <span className="whitespace-nowrap text-right font-semibold text-lg md:text-left md:text-[clamp(0.875rem,11cqi,1.5rem)] md:leading-8">
          {value}
        </span>
        {notes && <span className="text-muted-foreground text-xs leading-5">{notes}</span>}
        {action && (
          <span className="col-start-2 self-end text-right font-medium text-primary text-xs leading-5 md:col-start-1">
            {action}
          </span>
        )}
      </span>
    </Frame>
  );
}
