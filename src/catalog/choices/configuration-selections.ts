/*
 * Turns the cashier's choices for a configurable product into the ingredients that one unit
 * consumes. The groups and selections are first renamed to the general itemId shape, then
 * takeOptions pairs them up, and each option taken becomes a component. Components of the same
 * ingredient are summed at the end, so callers get one entry per ingredient.
 */
import type { ConfigurationSelection, ProductConfiguration } from './configuration';
import { type SelectionWords, takeOptions } from './selections';

export class ConfigurationValidationError extends Error {
  override name = 'ConfigurationValidationError';
}

const words: SelectionWords = {
  definition: 'configuration',
  item: 'Ingredient',
  sameItem: 'same-ingredient',
  // Builds the error without throwing it; the code that calls it has to throw.
  fail: (message) => new ConfigurationValidationError(message),
};

/** An ingredient, how often it was picked and the stock that this uses, for one unit of the product. */
export type ConfigurationComponent = { ingredientId: string; quantity: number; picks: number };

/**
 * Picks and stock add up separately: 2 picks using 60 and 1 pick using 50 of one ingredient give 3
 * picks and 110. Ingredients keep the order in which they first appear.
 */
export function mergeConfigurationComponents(components: Iterable<ConfigurationComponent>) {
  const merged = new Map<string, ConfigurationComponent>();
  for (const { ingredientId, quantity, picks } of components) {
    const before = merged.get(ingredientId) ?? { quantity: 0, picks: 0 };
    merged.set(ingredientId, {
      ingredientId,
      quantity: before.quantity + quantity,
      picks: before.picks + picks,
    });
  }
  return [...merged.values()];
}

/** What one unit consists of; throws while the choices are incomplete or no longer allowed. */
export function resolveConfigurationSelections(
  configuration: Pick<ProductConfiguration, 'isActive' | 'groups'>,
  selections: readonly ConfigurationSelection[] = [],
): ConfigurationComponent[] {
  if (!configuration.isActive) throw words.fail('Configuration is not active');

  const groups = configuration.groups.map((group) => ({
    ...group,
    options: group.options.map((option) => ({ ...option, itemId: option.ingredientId })),
  }));
  // Keyed by group, so if a group occurs twice in the selections, the later entry replaces the
  // earlier.
  const choices = new Map(
    selections.map(({ groupId, lines }) => [
      groupId,
      lines.map(({ ingredientId, quantity }) => ({ itemId: ingredientId, quantity })),
    ]),
  );
  const components: ConfigurationComponent[] = [];
  for (const { mode, option, units } of takeOptions(groups, choices, words)) {
    if (mode === 'fixed' && option.quantity <= 0) {
      throw words.fail('Invalid fixed configuration option quantity');
    }
    // Picks times stock per pick: 2 units of an option with quantity 30 take 60.
    components.push({
      ingredientId: option.itemId,
      quantity: units * option.quantity,
      picks: units,
    });
  }
  return mergeConfigurationComponents(components);
}
