/*
 * Draws a square checkbox with a tick that fills the box while checked. The caller's props are
 * spread last, so an onKeyDown of its own replaces saveOnEnter, while a className is merged with
 * the box's classes and doesn't replace them.
 */
import { Check } from 'lucide-react';
import * as CheckboxPrimitive from 'radix-ui/checkbox';
import type { ComponentProps } from 'react';
import { cn } from './cn';
import { saveOnEnter } from './on-enter';

export function Checkbox({ className, ...props }: ComponentProps<typeof CheckboxPrimitive.Root>) {
  return (
    <CheckboxPrimitive.Root
      className={cn(
        'peer touch-area relative size-4 shrink-0 rounded-sm border border-primary bg-card disabled:cursor-not-allowed disabled:opacity-50 data-[state=checked]:bg-primary data-[state=checked]:text-primary-foreground',
        className,
      )}
      onKeyDown={saveOnEnter}
      {...props}
    >
      <CheckboxPrimitive.Indicator className="-m-px grid place-items-center">
        <Check className="size-4" strokeWidth={3} />
      </CheckboxPrimitive.Indicator>
    </CheckboxPrimitive.Root>
  );
}
