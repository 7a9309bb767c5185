import type { ComponentProps } from 'react';
import { cn } from './cn';
import { styled } from './styled';

export function Table({ className, ...props }: ComponentProps<'table'>) {
  return (
    <div className="relative w-full overflow-x-auto">
      <table className={cn('w-full caption-bottom text-sm', className)} {...props} />
    </div>
  );
}

const checkboxCell = '[&:has([role=checkbox])]:pr-0';

export const TableHeader = styled('thead', '[&_tr]:border-b', 'TableHeader');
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
