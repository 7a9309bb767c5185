import type { KeyboardEvent, MouseEvent } from 'react';

const OWN_ACTION = 'a, button, input, select, textarea, label, [role=button], [role=checkbox]';

/**
 * Opens a row by a press anywhere on it but on its own buttons. What a menu or dialog of the row
 * reports comes here too, though it is drawn elsewhere.
 */
export function pressRow(open: () => void) {
  return {
    tabIndex: 0,
    onClick: ({ target, currentTarget }: MouseEvent<HTMLElement>) => {
      if (!(target instanceof Element) || !currentTarget.contains(target)) return;
      const action = target.closest(OWN_ACTION);
      if (!action || !currentTarget.contains(action)) open();
    },
    onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
      if (event.target === event.currentTarget && event.key === 'Enter') open();
    },
  };
}
