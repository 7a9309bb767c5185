/*
 * Turns options into rows for a list: searchableOptions prepares them once, and comboboxRows then
 * runs for each search text.
 */
import { findBest, type Searchable, toSearchable } from '../i18n/search';

export type ComboboxOption = {
  value: string;
  label: string;
  description?: string;
  group?: string;
};

export type ComboboxRow = { heading: string } | { option: ComboboxOption };

export const searchableOptions = (options: readonly ComboboxOption[]) =>
  options.map((option) => toSearchable(option, option.label, option.description, option.group));

/** The options that are found, each group under its heading. */
export function comboboxRows(
  options: readonly Searchable<ComboboxOption>[],
  search: string,
): ComboboxRow[] {
  // A Map keeps the order of insertion, so groups stand in the order of their first find. Finds a
  // (X), b (Y), c (X) become X, a, c, Y, b.
  const groups = new Map<string | undefined, ComboboxOption[]>();
  for (const option of findBest(options, search)) {
    const heading = option.group || undefined;
    const group = groups.get(heading);
    if (group) group.push(option);
    else groups.set(heading, [option]);
  }
  return [...groups].flatMap(([heading, members]): ComboboxRow[] => [
    ...(heading ? [{ heading }] : []),
    ...members.map((option) => ({ option })),
  ]);
}
