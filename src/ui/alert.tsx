/*
 * Shows a message box in a neutral or a destructive look, with parts for its title and text.
 */
import { cva, type VariantProps } from 'class-variance-authority';
import type { ComponentProps } from 'react';
import { cn } from './cn';
import { styled } from './styled';

/**
 * The icon is placed by position and not by a property: an svg that is a direct child sits in the
 * corner, and only the elements after it are indented. An icon placed behind the text would
 * overlap it.
 */
const alertVariants = cva(
  'relative w-full rounded-lg border p-4 [&>svg]:absolute [&>svg]:top-4 [&>svg]:left-4 [&>svg]:size-5 [&>svg~*]:pl-7',
  {
    variants: {
      variant: {
        default: 'bg-background text-foreground',
        destructive: 'border-destructive/50 text-destructive dark:border-destructive',
      },
    },
    defaultVariants: { variant: 'default' },
  },
);

/**
 * The role makes screen readers announce the message when it appears. It stands before the
 * caller's properties, so a caller can give a quieter role.
 */
export function Alert({
  className,
  variant,
  ...props
}: ComponentProps<'div'> & VariantProps<typeof alertVariants>) {
  return <div role="alert" className={cn(alertVariants({ variant }), className)} {...props} />;
}

export const AlertTitle = styled(
  'h5',
  'mb-1 font-medium leading-none tracking-tight',
  'AlertTitle',
);
export const AlertDescription = styled('div', 'text-sm [&_p]:leading-relaxed', 'AlertDescription');
