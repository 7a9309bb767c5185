import { type ReactNode, useId } from 'react';
import { cn } from './cn';

type PanelProps = {
  title?: ReactNode;
  description?: ReactNode;
  actions?: ReactNode;
  /** Lets a table reach the edge. */
  flush?: boolean;
  className?: string;
  children?: ReactNode;
};

/**
 * One subject of an office page. Inside, groups are `bg-muted/60`, never another panel. Isolated, so that
 * the browser doesn't paint it again with its neighbours.
 */
export function Panel({
  title,
  description,
  actions,
  flush = false,
  className,
  children,
}: PanelProps) {
  const titleId = useId();
  const hasHead = Boolean(title || description || actions);
  return (
    <section
      aria-labelledby={title ? titleId : undefined}
      className={cn(
        '@container isolate flex min-w-0 flex-col rounded-lg border bg-card text-card-foreground',
        flush && 'overflow-clip',
        className,
      )}
    >
      {hasHead && (
        <div
          className={cn(
            'flex flex-wrap items-start gap-3 p-4',
            flush && children ? 'border-b' : 'pb-0',
          )}
        >
          <div className="min-w-min max-w-full flex-1 basis-44 break-words">
            {title && (
              <h2 id={titleId} className="font-semibold text-base">
                {title}
              </h2>
            )}
            {description && <p className="text-muted-foreground text-sm">{description}</p>}
          </div>
          {actions && <div className="flex shrink-0 items-center gap-2">{actions}</div>}
        </div>
      )}
      <div className={cn('flex min-w-0 grow flex-col', !flush && 'gap-4 p-4')}>{children}</div>
    </section>
  );
}
