import type * as DialogPrimitive from 'radix-ui/dialog';
import { type ComponentProps, type ComponentType, useState } from 'react';

type ContentProps = ComponentProps<typeof DialogPrimitive.Content>;

/** By the time a dialog closes, the menu that it was chosen from is gone; its button is not. */
function findOpener() {
  const focused = document.activeElement;
  const menuButton = focused?.closest('[role=menu]')?.getAttribute('aria-labelledby');
  return menuButton ? document.getElementById(menuButton) : focused;
}

/**
 * The content of a dialog that gives the focus back to where it was. The primitive gives it to a
 * trigger inside the dialog's root, and most dialogs here are opened without one.
 */
export const withFocusReturn = (Content: ComponentType<ContentProps>) =>
  function FocusReturningContent({ onCloseAutoFocus, ...props }: ContentProps) {
    const [opener] = useState(findOpener);
    return (
      <Content
        onCloseAutoFocus={(event) => {
          onCloseAutoFocus?.(event);
          if (event.defaultPrevented) return;
          event.preventDefault();
          if (opener instanceof HTMLElement) opener.focus({ preventScroll: true });
        }}
        {...props}
      />
    );
  };
