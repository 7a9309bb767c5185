export type PageStep = number | 'gap';

/** The pages to offer: a window around the current one, and the ends of the list. */
export function pageSteps(current: number, total: number, windowSize: number): PageStep[] {
  const size = Math.min(windowSize, total);
  const centred = Math.max(1, current - Math.floor(size / 2));
  const first = Math.min(centred, total - size + 1);
  const last = first + size - 1;

  const steps: PageStep[] = Array.from({ length: size }, (_, offset) => first + offset);
  if (first > 2) steps.unshift('gap');
  if (first > 1) steps.unshift(1);
  if (last < total - 1) steps.push('gap');
  if (last < total) steps.push(total);
  return steps;
}
