import { cva, type VariantProps } from 'class-variance-authority';
import type { ComponentProps } from 'react';
import { cn } from './cn';

const look = cva(
  'inline-flex w-fit items-center gap-1 whitespace-nowrap rounded-full px-2 py-0.5 font-medium text-xs [&_svg]:size-3',
  {
    variants: {
      tone: {
        neutral: 'bg-secondary text-secondary-foreground',
        info: 'bg-primary/12 text-primary',
        success: 'bg-success/12 text-success',
        warning: 'bg-warning/12 text-warning',
        destructive: 'bg-destructive/12 text-destructive',
        violet: 'bg-violet-600/12 text-violet-800 dark:bg-violet-400/15 dark:text-violet-300',
      },
    },
    defaultVariants: { tone: 'neutral' },
  },
);

/** How something stands. Quieter than a Badge, for rows that all have one. */
export const Status = ({
  tone,
  className,
  ...props
}: ComponentProps<'span'> & VariantProps<typeof look>) => (
  <span className={cn(look({ tone }), className)} {...props} />
);
