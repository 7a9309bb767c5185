import type { ReactNode } from 'react';
import { centreInRow } from './centre-in-row';
import { cn } from './cn';

type OfficePageProps = {
  title: ReactNode;
  description?: ReactNode;
  /** The page's views, as a SegmentedControl. */
  views?: ReactNode;
  actions?: ReactNode;
  /** What narrows down the whole page: dates, a search. */
  filters?: ReactNode;
  children: ReactNode;
};

const showChosenView = (row: HTMLElement | null) =>
  centreInRow(row?.querySelector<HTMLElement>('[data-state=on]'), row);

/** The heads of tables and calendars stop below it, and it is as high as its buttons need. */
function tellHeight(head: HTMLElement | null) {
  const page = head?.parentElement;
  const filters = head?.lastElementChild;
  if (!head || !page || !filters) return;
  const observer = new ResizeObserver(() => {
    // On phones it has no box of its own.
    const { height } = (head.offsetHeight > 0 ? head : filters).getBoundingClientRect();
    page.style.setProperty('--page-head', `${height}px`);
  });
  observer.observe(head);
  observer.observe(filters);
  return () => observer.disconnect();
}

/**
 * The frame of every office page. Its head stays in sight while the content scrolls; on phones only
 * the filters do, or a third of the screen would be lost.
 */
export function OfficePage({
  title,
  description,
  views,
  actions,
  filters,
  children,
}: OfficePageProps) {
  return (
    <div className="flex min-w-0 grow flex-col">
      <div
        ref={tellHeight}
        className="z-10 bg-background max-md:contents md:sticky md:top-0 md:border-b"
      >
        <div
          className={cn(
            'flex flex-wrap items-center gap-2 px-4 pt-3 pb-2 md:gap-y-3 md:px-6 md:pt-4 md:pb-3',
            !filters && 'max-md:border-b',
          )}
        >
          <div className={cn('flex-1', description ? 'min-w-36 md:min-w-44' : 'min-w-min')}>
            <h1 className="font-semibold text-xl">{title}</h1>
            {description && (
              <p className="text-muted-foreground text-xs md:text-sm">{description}</p>
            )}
          </div>
          {views && (
            <div
              ref={showChosenView}
              className="min-w-0 overflow-x-auto rounded-lg [scrollbar-width:none] max-xl:order-last max-xl:w-full *:min-w-max md:max-xl:*:w-fit md:max-lg:[&_button]:px-2"
            >
              {views}
            </div>
          )}
          {actions && <div className="ml-auto flex flex-wrap justify-end gap-2">{actions}</div>}
        </div>
        <div className="flex flex-wrap items-center gap-2 bg-background px-4 pb-2 empty:hidden max-md:sticky max-md:top-0 max-md:z-10 max-md:border-b max-md:pt-1 md:px-6 md:pb-3">
          {filters}
        </div>
      </div>
      {/* What the keyboard reaches stands below the page's head and that of a table. */}
      <div className="flex min-w-0 grow flex-col gap-4 p-4 md:px-6 [&_:focus]:scroll-mt-[calc(var(--page-head)+3rem)]">
        {children}
      </div>
    </div>
  );
}
