import { plainText } from './plain-text';

/** Something with what a search looks at, worked out once for all its letters: there may be thousands. */
export type Searchable<Item> = { item: Item; name: string; rest: string };

export const toSearchable = <Item>(
  item: Item,
  name: string,
  ...more: (string | null | undefined)[]
): Searchable<Item> => ({ item, name: plainText(name), rest: plainText(more.join('\n')) });

/** From a name that begins with the text to one that only has something beside it in common. */
const MATCHES: ((searchable: Searchable<unknown>, text: string) => boolean)[] = [
  ({ name }, text) => name.startsWith(text),
  ({ name }, text) => name.includes(` ${text}`),
  ({ name }, text) => name.includes(text),
  ({ rest }, text) => rest.includes(text),
];

/** What has the text in it, the best hit first: whoever types "cola" and Enter wants no chocolate. */
export function findBest<Item>(all: readonly Searchable<Item>[], typed: string): Item[] {
  const text = plainText(typed.trim());
  const found: Item[][] = MATCHES.map(() => []);
  for (const searchable of all) {
    found[MATCHES.findIndex((matches) => matches(searchable, text))]?.push(searchable.item);
  }
  return found.flat();
}
