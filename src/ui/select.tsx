/*
 * Builds a styled dropdown from the Radix select parts. Select holds the value and open state,
 * SelectTrigger shows the choice, and SelectContent opens the list with its scroll buttons around
 * the items. The root is wrapped by withShieldedChange.
 */
import { Check, ChevronDown, ChevronUp } from 'lucide-react';
import * as SelectPrimitive from 'radix-ui/select';
import type { ComponentProps } from 'react';
import { cn } from './cn';
import { fieldLook } from './field-look';
import { floatingPanel, listRow, SCREEN_EDGE_PX } from './floating';
import { styled } from './styled';
import { withShieldedChange } from './tap-shield';

export const Select = withShieldedChange(SelectPrimitive.Root, { hearsKeys: true });
export const SelectValue = SelectPrimitive.Value;

export function SelectTrigger({
  className,
  children,
  ...props
}: ComponentProps<typeof SelectPrimitive.Trigger>) {
  // The line clamp reaches only direct span children, such as SelectValue, so a long choice is cut
  // to one line. With asChild the chevron itself becomes the icon element, without a span around
  // it.
  return (
    <SelectPrimitive.Trigger
      className={cn(
        fieldLook,
        'h-control items-center justify-between gap-2 text-left text-sm data-placeholder:text-muted-foreground [&>span]:line-clamp-1',
        className,
      )}
      {...props}
    >
      {children}
      <SelectPrimitive.Icon asChild>
        <ChevronDown className="size-4 shrink-0 opacity-50" />
      </SelectPrimitive.Icon>
    </SelectPrimitive.Trigger>
  );
}

const scrollArrow = 'flex cursor-default items-center justify-center py-1 [&_svg]:size-4';

export function SelectScrollUpButton({
  className,
  ...props
}: ComponentProps<typeof SelectPrimitive.ScrollUpButton>) {
  return (
    <SelectPrimitive.ScrollUpButton className={cn(scrollArrow, className)} {...props}>
      <ChevronUp />
    </SelectPrimitive.ScrollUpButton>
  );
}

export function SelectScrollDownButton({
  className,
  ...props
}: ComponentProps<typeof SelectPrimitive.ScrollDownButton>) {
  return (
    <SelectPrimitive.ScrollDownButton className={cn(scrollArrow, className)} {...props}>
      <ChevronDown />
    </SelectPrimitive.ScrollDownButton>
  );
}

/**
 * The offset, the edge padding and the Radix size variables work only in popper position. With
 * item-aligned, the list lies over the trigger instead, and the viewport drops its trigger-width
 * minimum.
 */
export function SelectContent({
  className,
  children,
  position = 'popper',
  ...props
}: ComponentProps<typeof SelectPrimitive.Content>) {
  // The height is the smaller of 24rem and the room left: at 16px per rem, 600px of room gives
  // 384px, and 300px gives 300px. The outer box hides its overflow because the viewport does the
  // scrolling; Radix shows each arrow only while there is more in its direction.
  return (
    <SelectPrimitive.Portal>
      <SelectPrimitive.Content
        position={position}
        sideOffset={4}
        collisionPadding={SCREEN_EDGE_PX}
        className={cn(
          floatingPanel,
          'z-50 max-h-[min(24rem,var(--radix-select-content-available-height))] min-w-32 max-w-(--radix-select-content-available-width) overflow-hidden',
          className,
        )}
        {...props}
      >
        <SelectScrollUpButton />
        <SelectPrimitive.Viewport
          className={cn('p-1', position === 'popper' && 'min-w-(--radix-select-trigger-width)')}
        >
          {children}
        </SelectPrimitive.Viewport>
        <SelectScrollDownButton />
      </SelectPrimitive.Content>
    </SelectPrimitive.Portal>
  );
}

export function SelectItem({
  className,
  children,
  ...props
}: ComponentProps<typeof SelectPrimitive.Item>) {
  // Radix shows the content of ItemText in the trigger once chosen, so the check must stay outside
  // it. The left padding keeps room for the check, and so the texts line up whether chosen or not.
  return (
    <SelectPrimitive.Item className={cn(listRow, 'pl-8', className)} {...props}>
      <SelectPrimitive.ItemIndicator className="absolute left-2">
        <Check />
      </SelectPrimitive.ItemIndicator>
      <SelectPrimitive.ItemText>{children}</SelectPrimitive.ItemText>
    </SelectPrimitive.Item>
  );
}

/**
 * Needs a SelectGroup around it, or Radix throws. Its left padding matches that of the items.
 */
export const SelectLabel = styled(SelectPrimitive.Label, 'py-1.5 pr-2 pl-8 font-semibold text-sm');
export const SelectGroup = SelectPrimitive.Group;
/**
 * The negative margin cancels the viewport's padding, so the line runs from edge to edge.
 */
export const SelectSeparator = styled(SelectPrimitive.Separator, '-mx-1 my-1 h-px bg-border');
