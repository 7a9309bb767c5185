/** Scrolls a row sideways, and nothing else, until this part of it stands in the middle. */
export function centreInRow(part: HTMLElement | null | undefined, row = part?.parentElement) {
  if (!part || !row) return;
  const offset = part.getBoundingClientRect().left - row.getBoundingClientRect().left;
  row.scrollLeft += offset - (row.clientWidth - part.offsetWidth) / 2;
}
