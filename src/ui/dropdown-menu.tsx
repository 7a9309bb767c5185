/*
 * Styles the Radix dropdown menu and settles where the focus goes when it closes. The root is
 * wrapped by `withShieldedChange`, and the content and submenus open in portals. Rows to press
 * take their look from `listRow`, and those with a mark keep room for it on the left. An entry
 * that opens a dialog can wait for the menu with `afterMenu`, while `leaveFocusInDialog` covers a
 * dialog that is open before the menu has finished closing.
 */
import { Check, ChevronRight, Circle } from 'lucide-react';
import * as MenuPrimitive from 'radix-ui/dropdown-menu';
import type { ComponentProps } from 'react';
import { cn } from './cn';
import { floatingPanel, listRow, SCREEN_EDGE_PX } from './floating';
import { styled } from './styled';
import { withShieldedChange } from './tap-shield';

export const DropdownMenuTrigger = MenuPrimitive.Trigger;
export const DropdownMenuRadioGroup = MenuPrimitive.RadioGroup;
export const DropdownMenuSub = MenuPrimitive.Sub;

export const DropdownMenu = withShieldedChange(MenuPrimitive.Root);

/**
 * Does what an entry says once the menu is gone: it gives the focus back as it closes, which would
 * take it from a dialog, or close the dialog again.
 */
export const afterMenu = (action: () => unknown) => () => void setTimeout(action);

/** Lines a row up with the rows that carry a mark before their text. */
type Inset = { inset?: boolean };

/** A dialog that the menu opened has the focus already, and somebody may be typing there. */
const leaveFocusInDialog = (event: Event) => {
  // Preventing the default stops Radix from focusing the trigger. With the focus anywhere else,
  // the event is left alone and the trigger gets it as usual.
  if (document.activeElement?.closest('[role=dialog], [role=alertdialog]')) event.preventDefault();
};

/**
 * The height is limited to the room that Radix measures on the screen, and a longer menu scrolls.
 * A caller's `onCloseAutoFocus` replaces `leaveFocusInDialog`, because the props are spread last.
 */
export function DropdownMenuContent({
  className,
  sideOffset = 4,
  ...props
}: ComponentProps<typeof MenuPrimitive.Content>) {
  return (
    <MenuPrimitive.Portal>
      <MenuPrimitive.Content
        sideOffset={sideOffset}
        collisionPadding={SCREEN_EDGE_PX}
        onCloseAutoFocus={leaveFocusInDialog}
        className={cn(
          floatingPanel,
          'z-50 max-h-(--radix-dropdown-menu-content-available-height) min-w-32 overflow-y-auto p-1',
          className,
        )}
        {...props}
      />
    </MenuPrimitive.Portal>
  );
}

export function DropdownMenuItem({
  className,
  inset,
  ...props
}: ComponentProps<typeof MenuPrimitive.Item> & Inset) {
  return <MenuPrimitive.Item className={cn(listRow, inset && 'pl-8', className)} {...props} />;
}

export function DropdownMenuCheckboxItem({
  className,
  children,
  ...props
}: ComponentProps<typeof MenuPrimitive.CheckboxItem>) {
  // The indicator is rendered only while the item is checked. It is placed absolutely in the left
  // padding, so the text does not shift when the mark comes or goes.
  return (
    <MenuPrimitive.CheckboxItem className={cn(listRow, 'pl-8', className)} {...props}>
      <MenuPrimitive.ItemIndicator className="absolute left-2">
        <Check />
      </MenuPrimitive.ItemIndicator>
      {children}
    </MenuPrimitive.CheckboxItem>
  );
}

export function DropdownMenuRadioItem({
  className,
  children,
  ...props
}: ComponentProps<typeof MenuPrimitive.RadioItem>) {
  // With Tailwind's default spacing the dot is centred where the check mark is: 12 px + half of 8
  // px here, 8 px + half of 16 px there, both 16 px from the edge. The `!` is needed because
  // `listRow` sets every icon to `size-4`.
  return (
    <MenuPrimitive.RadioItem className={cn(listRow, 'pl-8', className)} {...props}>
      <MenuPrimitive.ItemIndicator className="absolute left-3">
        <Circle className="size-2! fill-current" />
      </MenuPrimitive.ItemIndicator>
      {children}
    </MenuPrimitive.RadioItem>
  );
}

export function DropdownMenuLabel({
  className,
  inset,
  ...props
}: ComponentProps<typeof MenuPrimitive.Label> & Inset) {
  return (
    <MenuPrimitive.Label
      className={cn('px-2 py-1.5 font-semibold text-sm', inset && 'pl-8', className)}
      {...props}
    />
  );
}

export const DropdownMenuSeparator = styled(MenuPrimitive.Separator, '-mx-1 my-1 h-px bg-border');

export function DropdownMenuSubTrigger({
  className,
  inset,
  children,
  ...props
}: ComponentProps<typeof MenuPrimitive.SubTrigger> & Inset) {
  // The row stays highlighted while its submenu is open, even after the focus has moved there.
  return (
    <MenuPrimitive.SubTrigger
      className={cn(listRow, 'data-[state=open]:bg-accent', inset && 'pl-8', className)}
      {...props}
    >
      {children}
      <ChevronRight className="ml-auto" />
    </MenuPrimitive.SubTrigger>
  );
}

export function DropdownMenuSubContent({
  className,
  ...props
}: ComponentProps<typeof MenuPrimitive.SubContent>) {
  // In a portal of its own the submenu is not clipped by the menu it belongs to, which scrolls its
  // overflow.
  return (
    <MenuPrimitive.Portal>
      <MenuPrimitive.SubContent
        className={cn(floatingPanel, 'z-50 min-w-32 p-1 shadow-lg', className)}
        {...props}
      />
    </MenuPrimitive.Portal>
  );
}
