import type { KeyboardEvent } from 'react';

/** For a field outside a form: Enter does what the button below it does. */
export const onEnter = (action: () => void) => (event: KeyboardEvent) => {
  if (event.key !== 'Enter' || event.repeat) return;
  // The rest of this key press would go to the button that comes up with the focus.
  event.preventDefault();
  action();
};

/**
 * For what holds a choice: in a form, Enter saves, as in its fields. Left to the browser, it would turn
 * back the switch that was tapped a moment ago. The space bar answers.
 */
export function saveOnEnter(event: KeyboardEvent) {
  const { form } = event.target as HTMLButtonElement;
  if (event.key !== 'Enter' || !form) return;
  event.preventDefault();
  if (!event.repeat) form.querySelector<HTMLButtonElement>('button:default')?.click();
}
