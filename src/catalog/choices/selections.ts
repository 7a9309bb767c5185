/*
 * Checks what was picked in the groups of a bundle or configurable product and yields each option
 * taken with its units. `takeOptions` hands each group to the function for its mode, and the
 * caller's `SelectionWords` supply the wording and the error. It is a generator, so an error
 * appears only once iteration reaches it, after earlier options have been handed out.
 * `selectionSignature` stands apart: it turns finished selections into a text to compare.
 */
import type { ConfigurationSelection } from './configuration';
import type { PromotionSelection, SelectionMode } from './promotion';

/**
 * `defaultQuantity` counts only in fixed groups; the other modes take their units from the lines
 * or from `requiredUnits`.
 */
type Option = { id: string; itemId: string; defaultQuantity: number };

type Group<O extends Option> = {
  id: string;
  mode: SelectionMode;
  requiredUnits: number;
  options: O[];
};

/** What was chosen per group id. */
type Choices = Map<string, { itemId: string; quantity: number }[]>;

/** Bundles and configurable products ask the same questions, in their own words. */
export type SelectionWords = {
  definition: 'promotion' | 'configuration';
  item: 'Product' | 'Ingredient';
  sameItem: 'same-product' | 'same-ingredient';
  /**
   * Only builds the error. The functions here throw it themselves, which also lets TypeScript
   * narrow `option` and `line` after each check.
   */
  fail: (message: string) => Error;
};

/**
 * Compares plain strings, so the order doesn't depend on the language of the device. It never
 * returns 0, so ids have to differ.
 */
export const byId = (a: { id: string }, b: { id: string }) => (a.id < b.id ? -1 : 1);

const capitalized = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** Walks the groups and gives each option taken with its units; stops at the first invalid choice. */
export function* takeOptions<O extends Option>(
  groups: Group<O>[],
  choices: Choices,
  words: SelectionWords,
): Generator<{ mode: SelectionMode; option: O; units: number }> {
  // `toSorted` copies, so the caller's array keeps its order.
  for (const group of groups.toSorted(byId)) {
    if (group.mode === 'fixed') yield* takeFixed(group, words);
    else if (group.mode === 'choose') yield* takeChosen(group, choices.get(group.id), words);
    else if (group.mode === 'same_product') yield takeSame(group, choices.get(group.id), words);
    else throw words.fail(`Unknown ${words.definition} mode: ${group.mode}`);
  }
}

function* takeFixed<O extends Option>(group: Group<O>, { definition, fail }: SelectionWords) {
  // `filter` has made a new array already, so sorting in place leaves `group.options` alone.
  const included = group.options.filter((option) => option.defaultQuantity > 0).sort(byId);
  for (const option of included) {
    yield { mode: group.mode, option, units: option.defaultQuantity };
  }
  if (included.length === 0) {
    throw fail(`Fixed ${definition} group "${group.id}" has no default quantities`);
  }
}

function* takeChosen<O extends Option>(
  { id, mode, options, requiredUnits }: Group<O>,
  lines: { itemId: string; quantity: number }[] = [],
  { item, fail }: SelectionWords,
) {
  if (lines.length === 0) throw fail(`Missing selections for choose group "${id}"`);
  let taken = 0;
  for (const { itemId, quantity } of lines) {
    // Written as a negation so that NaN fails too; `quantity < 1` would let it pass.
    if (!(quantity >= 1)) throw fail('Each chosen line must have quantity >= 1');
    const option = options.find((candidate) => candidate.itemId === itemId);
    if (!option) throw fail(`${item} is not allowed in choose group "${id}"`);
    taken += quantity;
    yield { mode, option, units: quantity };
  }
  // The sum is known only after the last line. With 3 required, lines of 2 and 1 pass, while 2 and
  // 2 are both yielded before this fails with "got 4". A caller must run to the end before relying
  // on any option.
  if (taken !== requiredUnits) {
    throw fail(`Choose group "${id}" requires exactly ${requiredUnits} unit(s), got ${taken}`);
  }
}

function takeSame<O extends Option>(
  { id, mode, options, requiredUnits }: Group<O>,
  lines: { itemId: string; quantity: number }[] = [],
  { item, sameItem, fail }: SelectionWords,
) {
  const [line] = lines;
  if (!line) throw fail(`Missing selection for ${sameItem} group "${id}"`);
  if (lines.length > 1) {
    throw fail(`${capitalized(sameItem)} group "${id}" requires exactly one line`);
  }
  const option = options.find((candidate) => candidate.itemId === line.itemId);
  if (!option) throw fail(`${item} is not allowed in ${sameItem} group "${id}"`);
  if (line.quantity !== requiredUnits) {
    throw fail(
      `${capitalized(sameItem)} group "${id}" requires quantity ${requiredUnits}, got ${line.quantity}`,
    );
  }
  return { mode, option, units: requiredUnits };
}

/** Bundle and configured lines of one product are the same order only when this text is equal. */
export function selectionSignature(
  selections: readonly (PromotionSelection | ConfigurationSelection)[] | null | undefined,
) {
  // Null, undefined and an empty list share one text, which can't equal a real selection because
  // JSON of an array starts with a bracket.
  if (!selections?.length) return 'auto';
  // Groups are sorted, so the order in which they were answered doesn't matter; lines keep theirs.
  // Rebuilding each line fixes the order of its keys and drops other fields, which would otherwise
  // change the text.
  const canonical = selections
    .toSorted((a, b) => a.groupId.localeCompare(b.groupId))
    .map(({ groupId, lines }) => ({
      groupId,
      lines: lines.map((line) =>
        'productId' in line
          ? { productId: line.productId, quantity: line.quantity }
          : { ingredientId: line.ingredientId, quantity: line.quantity },
      ),
    }));
  return JSON.stringify(canonical);
}
