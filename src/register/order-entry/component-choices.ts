import type { ChoiceGroup, ChoiceSelection } from '../../catalog/choices/choice';
import { byId } from '../../catalog/choices/resolve-choices';

/** How often each item is taken, by group. */
export type Choices = Record<string, Record<string, number>>;

/** One product for all units is chosen from the start, so that the usual order needs no tap. */
export const firstChoices = (groups: ChoiceGroup[]): Choices =>
  Object.fromEntries(
    groups.map(({ id, mode, options, requiredUnits }) => {
      const [first] = options.toSorted(byId);
      return [id, mode === 'same_product' && first ? { [first.itemId]: requiredUnits } : {}];
    }),
  );

export const countUnits = (choices: Choices, groupId: string) =>
  Object.values(choices[groupId] ?? {}).reduce((sum, units) => sum + units, 0);

/** What goes into the order; nothing is said about groups without a choice. */
export const toSelections = (groups: ChoiceGroup[], choices: Choices): ChoiceSelection[] =>
  groups
    .filter(({ mode }) => mode !== 'fixed')
    .toSorted(byId)
    .map(({ id: groupId, options }) => ({
      groupId,
      lines: options
        .map(({ itemId }) => ({ itemId, quantity: choices[groupId]?.[itemId] ?? 0 }))
        .filter(({ quantity }) => quantity > 0),
    }));
