export type ComboboxOption = {
  value: string;
  label: string;
  description?: string;
  group?: string;
};

export type SearchableOption = { option: ComboboxOption; searchText: string };

export type ComboboxRow = { heading: string } | { option: ComboboxOption };

/** Worked out once per list: thousands of customers are searched at every keystroke. */
export const searchableOptions = (options: ComboboxOption[]): SearchableOption[] =>
  options.map((option) => ({
    option,
    searchText: [option.label, option.description, option.group, option.value]
      .join('\n')
      .toLowerCase(),
  }));

/** The options that hold the searched text, each group under its heading. */
export function comboboxRows(options: SearchableOption[], search: string): ComboboxRow[] {
  const searched = search.toLowerCase();
  const groups = new Map<string | undefined, ComboboxOption[]>();
  for (const { option, searchText } of options) {
    if (!searchText.includes(searched)) continue;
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
