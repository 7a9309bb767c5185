/*
 * Turns the definition of a bundle or configurable product, plus the choices made, into the items
 * and amounts that one unit consists of. resolveChoices goes through the groups in the order of
 * their ids and hands each to the function for its mode, which either returns the options taken
 * with their picks or throws. Picks are then multiplied by the amount per pick and added up per
 * item. WORDS supplies the terms for the messages, so both kinds share the rules.
 * selectionSignature stands apart and works on the choices alone, without checking them.
 */
import type {
  ChoiceComponent,
  ChoiceDefinition,
  ChoiceGroup,
  ChoiceKind,
  ChoiceOption,
  ChoiceSelection,
} from './choice';

/** Bundles and configurable products ask the same questions, in their own words. */
const WORDS = {
  promotion: { error: 'PromotionValidationError', item: 'Product', sameItem: 'same-product' },
  configuration: {
    error: 'ConfigurationValidationError',
    item: 'Ingredient',
    sameItem: 'same-ingredient',
  },
};

/**
 * The result is a plain Error with its name replaced, so callers have to tell it by name;
 * instanceof can't separate the two kinds.
 */
const invalid = (kind: ChoiceKind, message: string) =>
  Object.assign(new Error(message), { name: WORDS[kind].error });

/**
 * Compares as text, so "g10" comes before "g2". It never returns 0 and so expects ids to differ.
 */
export const byId = (a: { id: string }, b: { id: string }) => (a.id < b.id ? -1 : 1);

type Taken = { option: ChoiceOption; picks: number };
type Lines = ChoiceSelection['lines'];

/** What one unit consists of; throws while the choices are incomplete or no longer allowed. */
export function resolveChoices(
  { kind, isActive, groups }: Pick<ChoiceDefinition, 'kind' | 'isActive' | 'groups'>,
  selections: readonly ChoiceSelection[] = [],
): ChoiceComponent[] {
  if (!isActive) throw invalid(kind, `${capitalized(kind)} is not active`);
  // Choices for a group that the definition doesn't have are never looked up and have no effect.
  // Of two selections for one group, the later counts.
  const chosen = new Map(selections.map(({ groupId, lines }) => [groupId, lines]));
  const take = { fixed: takeFixed, choose: takeChosen, same_product: takeSame };
  // toSorted copies, so the definition keeps its own order. A group without a selection gets an
  // empty list, which the two choosing modes refuse; a fixed group doesn't look at its lines.
  return mergeChoiceComponents(
    groups
      .toSorted(byId)
      .flatMap((group) => take[group.mode](kind, group, chosen.get(group.id) ?? []))
      .map(({ option, picks }) => ({
        itemId: option.itemId,
        quantity: picks * option.quantity,
        picks,
      })),
  );
}

/** One entry for each item, in the order in which they are first met. */
function mergeChoiceComponents(components: Iterable<ChoiceComponent>): ChoiceComponent[] {
  // A Map keeps the place of a key when its value is replaced, which gives the order of first
  // meeting.
  const merged = new Map<string, ChoiceComponent>();
  for (const { itemId, quantity, picks } of components) {
    const before = merged.get(itemId) ?? { quantity: 0, picks: 0 };
    merged.set(itemId, {
      itemId,
      quantity: before.quantity + quantity,
      picks: before.picks + picks,
    });
  }
  return [...merged.values()];
}

function takeFixed(kind: ChoiceKind, { id, options }: ChoiceGroup): Taken[] {
  // Filter makes a new array, so sorting in place leaves the group's options alone. Options with a
  // default of 0 are left out, and requiredUnits plays no part.
  const included = options.filter(({ defaultQuantity }) => defaultQuantity > 0).sort(byId);
  if (included.length === 0) {
    throw invalid(kind, `Fixed ${kind} group "${id}" has no default quantities`);
  }
  if (included.some(({ quantity }) => quantity <= 0)) {
    throw invalid(kind, `Invalid fixed ${kind} option quantity`);
  }
  return included.map((option) => ({ option, picks: option.defaultQuantity }));
}

function takeChosen(kind: ChoiceKind, group: ChoiceGroup, lines: Lines): Taken[] {
  const { id, options, requiredUnits } = group;
  if (lines.length === 0) throw invalid(kind, `Missing selections for choose group "${id}"`);
  const taken = lines.map(({ itemId, quantity: picks }) => {
    // Written as a negation so that NaN is refused too; picks < 1 would let it through.
    if (!(picks >= 1)) throw invalid(kind, 'Each chosen line must have quantity >= 1');
    const option = options.find((candidate) => candidate.itemId === itemId);
    if (option) return { option, picks };
    throw invalid(kind, `${WORDS[kind].item} is not allowed in choose group "${id}"`);
  });
  // The sum over all lines must match exactly: with 2 required, 1 rice and 1 soup pass, while 2
  // rice listed twice make 4 and are refused.
  const picked = taken.reduce((sum, { picks }) => sum + picks, 0);
  if (picked === requiredUnits) return taken;
  throw invalid(
    kind,
    `Choose group "${id}" requires exactly ${requiredUnits} unit(s), got ${picked}`,
  );
}

function takeSame(kind: ChoiceKind, group: ChoiceGroup, lines: Lines): Taken[] {
  const { id, options, requiredUnits } = group;
  const { item, sameItem } = WORDS[kind];
  const [line] = lines;
  if (!line) throw invalid(kind, `Missing selection for ${sameItem} group "${id}"`);
  const name = `${capitalized(sameItem)} group "${id}"`;
  if (lines.length > 1) throw invalid(kind, `${name} requires exactly one line`);
  const option = options.find(({ itemId }) => itemId === line.itemId);
  if (!option) throw invalid(kind, `${item} is not allowed in ${sameItem} group "${id}"`);
  // Here one line has to carry all units: a single line of 2 passes where 2 are required, and two
  // lines of 1 have been refused above.
  if (line.quantity === requiredUnits) return [{ option, picks: requiredUnits }];
  throw invalid(kind, `${name} requires quantity ${requiredUnits}, got ${line.quantity}`);
}

const capitalized = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** Lines of one bundle or configurable product are the same order only when this text is equal. */
export function selectionSignature(selections: readonly ChoiceSelection[] | null | undefined) {
  // No choices at all, whether null, undefined or an empty list, share one signature.
  if (!selections?.length) return 'auto';
  // Groups are sorted, so their order doesn't count, but the lines within a group keep theirs.
  // Each object is rebuilt with its keys in a set order, because JSON.stringify writes keys as
  // they come and extra fields would change the text.
  return JSON.stringify(
    selections
      .toSorted((a, b) => a.groupId.localeCompare(b.groupId))
      .map(({ groupId, lines }) => ({
        groupId,
        lines: lines.map(({ itemId, quantity }) => ({ itemId, quantity })),
      })),
  );
}
