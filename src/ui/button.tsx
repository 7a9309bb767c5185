import { cva, type VariantProps } from 'class-variance-authority';
import { Slot } from 'radix-ui/slot';
import type { ComponentProps } from 'react';
import { cn } from './cn';

/**
 * The look of a button, also for links and other things that should look like one. Nothing fades:
 * a tablet would spend the time between the tap and its effect on it.
 */
export const buttonVariants = cva(
  'relative touch-area inline-flex shrink-0 select-none items-center justify-center gap-2 whitespace-nowrap rounded-md font-medium text-sm disabled:pointer-events-none disabled:opacity-50 motion-safe:active:scale-97 [&_svg]:pointer-events-none [&_svg]:size-4 [&_svg]:shrink-0',
  {
    variants: {
      variant: {
        default: 'bg-primary text-primary-foreground hover:bg-primary/90 active:bg-primary/80',
        destructive:
          'bg-destructive text-destructive-foreground hover:bg-destructive/90 active:bg-destructive/80',
        outline:
          'border border-input/70 bg-transparent hover:bg-accent hover:text-accent-foreground active:bg-accent chosen:border-primary chosen:bg-primary/12 chosen:text-primary',
        secondary: 'bg-secondary text-secondary-foreground hover:bg-secondary/80',
        ternary: 'bg-success text-success-foreground hover:bg-success/90 active:bg-success/80',
        ghost: 'hover:bg-accent hover:text-accent-foreground active:bg-accent',
        link: 'text-primary underline-offset-4 hover:underline motion-safe:active:scale-100',
      },
      size: {
        default: 'h-control px-4',
        sm: 'h-9 px-3',
        lg: 'h-11 px-8',
        icon: 'size-control',
      },
    },
    defaultVariants: { variant: 'default', size: 'default' },
  },
);

export type ButtonProps = ComponentProps<'button'> &
  VariantProps<typeof buttonVariants> & {
    /** Gives the look and the properties to the one child, in place of a button. */
    asChild?: boolean;
  };

export function Button({ className, variant, size, asChild, type, ...props }: ButtonProps) {
  const look = cn(buttonVariants({ variant, size }), className);
  if (asChild) return <Slot className={look} {...props} />;
  return <button type={type} className={look} {...props} />;
}
