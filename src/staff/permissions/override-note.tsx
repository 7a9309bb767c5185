import type { ReactNode } from 'react';
import { cn } from '../../ui/cn';

type OverrideNoteProps = { description: string; isException: boolean; children: ReactNode };

/** What a permission is about, and where its value comes from. */
export const OverrideNote = ({ description, isException, children }: OverrideNoteProps) => (
  <>
    {description}
    <span className={cn('mt-0.5 block text-xs', isException && 'font-medium text-primary')}>
      {children}
    </span>
  </>
);
