/** Lights up what a tap has changed, without drawing anything anew. */
export function flash(element: Element | null) {
  const color = 'color-mix(in oklab, var(--success) 35%, var(--card))';
  element?.animate([{ backgroundColor: color }, {}], { duration: 300, easing: 'ease-out' });
}
