/*
 * Builds a dialog that asks for a decision and is not dismissed by a tap beside it or, by default,
 * by Escape. The root and the content are wrapped once, when the module loads, and the remaining
 * parts are Radix pieces or plain elements with fixed classes.
 */
import * as AlertDialogPrimitive from 'radix-ui/alert-dialog';
import type { ComponentProps, SyntheticEvent } from 'react';
import { buttonVariants } from './button';
import { cn } from './cn';
import { withFocusReturn } from './focus-return';
import { backdrop, fade, overlayFooter, overlayHeader, panel } from './overlay';
import { styled } from './styled';
import { withTapShield } from './tap-shield';

export const AlertDialog = withTapShield(AlertDialogPrimitive.Root);

/**
 * Wrapped outside the component on purpose: a wrapper made during rendering would be a new
 * component each time, and React would mount the dialog anew.
 */
const Content = withFocusReturn(AlertDialogPrimitive.Content);

/**
 * React events bubble to the parents in the component tree, even out of a portal. Without the
 * stop, a tap on the backdrop could trigger a row or card that rendered the dialog.
 */
const swallow = (event: SyntheticEvent) => {
  event.preventDefault();
  event.stopPropagation();
};

/**
 * The caller's properties come after the Escape handler, so passing an own `onEscapeKeyDown`
 * replaces the one that keeps the dialog open.
 */
export function AlertDialogContent({
  className,
  ...props
}: ComponentProps<typeof AlertDialogPrimitive.Content>) {
  return (
    <AlertDialogPrimitive.Portal>
      <AlertDialogPrimitive.Overlay
        className={cn(backdrop, 'duration-100')}
        onPointerDown={swallow}
        onClick={swallow}
      />
      <Content
        onEscapeKeyDown={(event) => event.preventDefault()}
        className={cn(panel, fade, className)}
        {...props}
      />
    </AlertDialogPrimitive.Portal>
  );
}

export const AlertDialogHeader = styled('div', `${overlayHeader} gap-2`, 'AlertDialogHeader');
export const AlertDialogFooter = styled('div', overlayFooter, 'AlertDialogFooter');
export const AlertDialogTitle = styled(AlertDialogPrimitive.Title, 'font-semibold text-lg');
export const AlertDialogDescription = styled(
  AlertDialogPrimitive.Description,
  'wrap-anywhere text-muted-foreground text-sm',
);
export const AlertDialogAction = styled(AlertDialogPrimitive.Action, buttonVariants());
/**
 * Radix closes the dialog from this button as from the action, and puts the focus here when the
 * dialog opens.
 */
export const AlertDialogCancel = styled(
  AlertDialogPrimitive.Cancel,
  buttonVariants({ variant: 'outline' }),
);
