import type { ReactNode } from 'react';
import { cn } from './cn';

type FigureProps = {
  label: ReactNode;
  value: ReactNode;
  notes?: ReactNode;
  /** Names what a press opens, or is a link or button of its own. */
  action?: ReactNode;
  onClick?: () => void;
  /** The amount below its label on phones too, where two stand side by side. */
  isUpright?: boolean;
};

/** One amount that a page is about. On phones a row, so that four of them fit the screen. */
export function Figure({ label, value, notes, action, onClick, isUpright = false }: FigureProps) {
  const Frame = onClick ? 'button' : 'div';
  return (
    <Frame
      type={onClick && 'button'}
      onClick={onClick}
      className={cn(
        '@container min-w-0 rounded-lg border bg-card px-4 py-3 text-left text-card-foreground',
        onClick && 'hover:bg-accent',
      )}
    >
      <span
        className={cn(
          'grid h-full content-start items-baseline gap-x-3 md:grid-cols-1 md:grid-rows-[auto_auto_1fr]',
          !isUpright && 'grid-cols-[minmax(0,1fr)_auto]',
        )}
      >
        {/* In narrow cards some labels take two lines, and the amounts of a row stay level. */}
        <span className="text-sm md:text-muted-foreground md:@max-[8.5rem]:min-h-[2lh]">
          {label}
        </span>
        <span
          className={cn(
            'whitespace-nowrap font-semibold md:text-left md:text-[clamp(0.875rem,11cqi,1.5rem)] md:leading-8',
            isUpright ? 'text-[clamp(0.875rem,11cqi,1.5rem)] leading-8' : 'text-right text-lg',
          )}
        >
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
