/*
 * Gives the Radix accordion the look of the program. Radix keeps which items are open and writes
 * it as `data-state` on the trigger and the content; the arrow and the opening motion follow from
 * that attribute by CSS alone, so there is no state here.
 */
import { ChevronDown } from 'lucide-react';
import * as AccordionPrimitive from 'radix-ui/accordion';
import type { ComponentProps } from 'react';
import { cn } from './cn';
import { styled } from './styled';

export const Accordion = AccordionPrimitive.Root;
export const AccordionItem = styled(AccordionPrimitive.Item, 'border-b', 'AccordionItem');

/**
 * The trigger is the `group` that the arrow watches: when Radix marks it open, the arrow turns by
 * 180 degrees. Removing `group` would leave the arrow still.
 */
export function AccordionTrigger({
  className,
  children,
  ...props
}: ComponentProps<typeof AccordionPrimitive.Trigger>) {
  return (
    <AccordionPrimitive.Header className="flex">
      <AccordionPrimitive.Trigger
        className={cn(
          'group flex flex-1 items-center justify-between gap-2 py-4 text-left font-medium hover:underline',
          className,
        )}
        {...props}
      >
        {children}
        <ChevronDown className="size-4 shrink-0 transition-transform duration-200 group-data-[state=open]:rotate-180" />
      </AccordionPrimitive.Trigger>
    </AccordionPrimitive.Header>
  );
}

/**
 * The caller's classes go to the inner element, while the other properties go to the outer one
 * that Radix controls. The padding is inside because on the animated element it would keep some
 * height when closed.
 */
export function AccordionContent({
  className,
  children,
  ...props
}: ComponentProps<typeof AccordionPrimitive.Content>) {
  return (
    <AccordionPrimitive.Content
      className="overflow-hidden text-sm data-[state=closed]:animate-accordion-up data-[state=open]:animate-accordion-down"
      {...props}
    >
      <div className={cn('pb-4', className)}>{children}</div>
    </AccordionPrimitive.Content>
  );
}
