import type { ComponentProps } from 'react';
import { cn } from './cn';
import { COLUMN_HEAD } from './column-head';
import { styled } from './styled';

/** Only then: in a frame that scrolls, the head of the table would not stay in sight of the page. */
function scrollIfTooWide(frame: HTMLElement | null) {
  const table = frame?.querySelector('table');
  if (!frame || !table) return;
  const observer = new ResizeObserver(() => {
    frame.toggleAttribute('data-too-wide', table.offsetWidth > frame.clientWidth);
  });
  observer.observe(frame);
  observer.observe(table);
  return () => observer.disconnect();
}

export function Table({ className, ...props }: ComponentProps<'table'>) {
  return (
    <div
      ref={scrollIfTooWide}
      className="relative w-full data-too-wide:overflow-x-auto data-too-wide:[--page-head:auto]"
    >
      <table className={cn('w-full caption-bottom text-sm', className)} {...props} />
    </div>
  );
}

const checkboxCell = '[&:has([role=checkbox])]:pr-0';

export const TableHeader = styled('thead', `${COLUMN_HEAD} [&_tr]:border-0`, 'TableHeader');
export const TableBody = styled('tbody', '[&_tr:last-child]:border-0', 'TableBody');
export const TableRow = styled(
  'tr',
  'border-b hover:bg-muted/50 data-[state=selected]:bg-muted',
  'TableRow',
);
export const TableHead = styled(
  'th',
  `h-12 px-4 text-left align-middle font-medium text-muted-foreground ${checkboxCell}`,
  'TableHead',
);
export const TableCell = styled('td', `p-4 align-middle ${checkboxCell}`, 'TableCell');
