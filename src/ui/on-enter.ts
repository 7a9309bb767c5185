import type { KeyboardEvent } from 'react';

/** For a field outside a form: Enter does what the button below it does. */
export const onEnter = (action: () => void) => (event: KeyboardEvent) => {
  if (event.key !== 'Enter' || event.repeat) return;
  // The rest of this key press would go to the button that comes up with the focus.
  event.preventDefault();
  action();
};
