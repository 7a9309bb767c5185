/*
 * Lets somebody fill the groups of a product made of several components, and hands the result over
 * as selections. ComponentPicker holds the units taken, by group and item, and passes them down;
 * each group is shown as a fixed list, a choice of one, or a mix with plus and minus. Taps come
 * back through onChoose with the whole new record of one group. On every render the selections are
 * derived again and tested, and that test decides whether the dialog can be confirmed.
 */
import { Check, Minus, Plus } from 'lucide-react';
import { useState } from 'react';
import type { ChoiceDefinition, ChoiceGroup, ChoiceSelection } from '../../catalog/choices/choice';
import { byId, resolveChoices } from '../../catalog/choices/resolve-choices';
import type { Product } from '../../catalog/products/product';
import { useTranslator } from '../../i18n/language-context';
import { formatQuantity } from '../../tabs/kitchen-notes';
import { Badge } from '../../ui/badge';
import { Button } from '../../ui/button';
import { ChoiceButton } from './choice-button';
import { type Choices, countUnits, firstChoices, toSelections } from './component-choices';
import { LineDialog } from './line-dialog';
import { PriceLabel } from './price-label';

/** Both ask the same questions, in their own words. */
type Words = 'Promotions' | 'Configurations';

/**
 * The definition's item ids are turned into names by nameOf. onConfirm receives only selections
 * that have passed isComplete.
 */
type ComponentPickerProps = {
  product: Product;
  definition: ChoiceDefinition;
  nameOf: (itemId: string) => string;
  onClose: () => void;
  onConfirm: (selections: ChoiceSelection[]) => void;
};

/** By the same rules as the order itself. */
const isComplete = (definition: ChoiceDefinition, selections: ChoiceSelection[]) => {
  // resolveChoices throws on selections that it does not accept. Its result is dropped here, as
  // only whether it throws matters.
  try {
    resolveChoices(definition, selections);
    return true;
  } catch {
    return false;
  }
};

/** Asks what goes into a bundle, or into a configurable product. */
export function ComponentPicker({
  product,
  definition,
  nameOf,
  onClose,
  onConfirm,
}: ComponentPickerProps) {
  const translator = useTranslator();
  const { kind, groups } = definition;
  const words: Words = kind === 'promotion' ? 'Promotions' : 'Configurations';
  // The first choices are worked out once, when the picker appears. Another definition passed to
  // the same instance would not reset them, so a different product needs a fresh picker.
  const [choices, setChoices] = useState(() => firstChoices(groups));
  // The same value is tested for completeness and handed to onConfirm, so what is confirmed is
  // what was tested.
  const selections = toSelections(groups, choices);
  return (
    <LineDialog
      className="max-w-lg"
      title={
        <>
          {product.name}
          <PriceLabel className="mt-2 block text-base tracking-normal" price={product.price} />
        </>
      }
      description={translator(
        words === 'Promotions'
          ? 'Promotions.selectComponentsSubtitle'
          : 'Configurations.selectIngredientsSubtitle',
      )}
      confirmLabelKey={`${words}.addToOrder`}
      canConfirm={isComplete(definition, selections)}
      onClose={onClose}
      onConfirm={() => onConfirm(selections)}
    >
      <div className="-mx-1 grid max-h-[60dvh] gap-5 overflow-y-auto px-1">
        {groups.toSorted(byId).map((group) => (
          <Group
            key={group.id}
            words={words}
            group={{ ...group, options: group.options.toSorted(byId) }}
            nameOf={nameOf}
            choices={choices}
            onChoose={(chosen) => setChoices({ ...choices, [group.id]: chosen })}
          />
        ))}
      </div>
    </LineDialog>
  );
}

/**
 * What onChoose receives replaces everything taken in this group, so whoever calls it has to
 * include the units that should stay. Other groups are kept by ComponentPicker.
 */
type GroupProps = Pick<ComponentPickerProps, 'nameOf'> & {
  words: Words;
  group: ChoiceGroup;
  choices: Choices;
  onChoose: (chosen: Record<string, number>) => void;
};

/**
 * Titles for groups without a label of their own. Each key is looked up under Promotions or
 * Configurations, so both need all three.
 */
const TITLES = {
  fixed: 'cashierGroupFixed',
  choose: 'cashierGroupChoose',
  same_product: 'cashierGroupSame',
} as const;

function Group({ group, ...props }: GroupProps) {
  const translator = useTranslator();
  const { words, choices } = props;
  // With one unit to take, plus and minus would be needless steps: a "choose" group of 1 becomes a
  // list to tap, while one of 3 becomes a mix. In a same_product group the number of units makes
  // no difference.
  const isOneOf = group.mode === 'same_product' || group.requiredUnits === 1;
  // Its options went with the products or ingredients that were deleted.
  const isEmpty = !group.options.some(
    ({ defaultQuantity }) => group.mode !== 'fixed' || defaultQuantity > 0,
  );
  // The mode "fixed" is asked first, since a fixed group that requires one unit would otherwise be
  // offered as a choice.
  const Options = group.mode === 'fixed' ? Included : isOneOf ? OneOf : Mix;
  return (
    <fieldset className="grid gap-2">
      <legend className="mb-2 flex w-full justify-between font-medium text-sm">
        {group.label || translator(`${words}.${TITLES[group.mode]}`)}
        {group.mode === 'choose' && (
          <Badge variant="secondary">
            {translator(`${words}.chooseProgress`, {
              current: String(countUnits(choices, group.id)),
              required: String(group.requiredUnits),
            })}
          </Badge>
        )}
      </legend>
      {isEmpty ? (
        <p className="text-destructive text-sm">{translator('ProductsCatalog.groupIsEmpty')}</p>
      ) : (
        <Options group={group} {...props} />
      )}
    </fieldset>
  );
}

/**
 * Only shows what the definition sets; options with a default of 0 are left out. Nothing can be
 * changed here, and toSelections skips fixed groups as well.
 */
function Included({ group, nameOf }: GroupProps) {
  return (
    <p className="flex flex-wrap gap-1.5">
      {group.options
        .filter(({ defaultQuantity }) => defaultQuantity > 0)
        .map(({ id, itemId, defaultQuantity }) => (
          <Badge key={id} variant="outline">
            {nameOf(itemId)} × {defaultQuantity}
          </Badge>
        ))}
    </p>
  );
}

/** Any mix, up to as many as the group has. */
function Mix({ words, group, nameOf, choices, onChoose }: GroupProps) {
  const chosen = choices[group.id] ?? {};
  // Counts over all items of the group: with 3 required, 2 of one and 1 of another make it full,
  // and every plus is disabled until something is taken back.
  const isFull = countUnits(choices, group.id) >= group.requiredUnits;
  return group.options.map(({ id, itemId, quantity }) => {
    const units = chosen[itemId] ?? 0;
    const name = nameOf(itemId);
    // Spreads the other items in, or they would be lost. An item taken back to 0 stays in the
    // record, and toSelections drops it later.
    const take = (by: 1 | -1) => onChoose({ ...chosen, [itemId]: units + by });
    return (
      <div key={id} className="flex items-center gap-2">
        <span className="min-w-0 grow">
          <span className="line-clamp-2 leading-tight">{name}</span>
          {words === 'Configurations' && <StockPerPick quantity={quantity} />}
        </span>
        <Button
          type="button"
          variant="outline"
          size="icon"
          aria-label={`${name} −`}
          disabled={units === 0}
          onClick={() => take(-1)}
        >
          <Minus />
        </Button>
        <span className="w-6 text-center font-medium">{units}</span>
        <Button
          type="button"
          variant="outline"
          size="icon"
          aria-label={`${name} +`}
          disabled={isFull}
          onClick={() => take(1)}
        >
          <Plus />
        </Button>
      </div>
    );
  });
}

/** One of them, for every unit: a tap anywhere on its row. */
function OneOf({ words, group, nameOf, choices, onChoose }: GroupProps) {
  const translator = useTranslator();
  // A tap gives all required units to one item and replaces the record, so the item chosen before
  // is gone. With 4 required, the new record holds just that item with 4.
  const { mode, options, requiredUnits } = group;
  return (
    <>
      {mode === 'same_product' && (
        <p className="text-muted-foreground text-sm">
          {translator(`${words}.sameProductQtyHint`, { qty: String(requiredUnits) })}
        </p>
      )}
      {options.map(({ id, itemId, quantity }) => {
        const isChosen = (choices[group.id]?.[itemId] ?? 0) > 0;
        return (
          <ChoiceButton
            key={id}
            aria-pressed={isChosen}
            className="justify-start text-left text-base"
            onClick={() => onChoose({ [itemId]: requiredUnits })}
          >
            <span className="grow">
              {nameOf(itemId)}
              {mode === 'choose' && words === 'Configurations' && (
                <StockPerPick quantity={quantity} />
              )}
            </span>
            {isChosen && <Check />}
          </ChoiceButton>
        );
      })}
    </>
  );
}

/**
 * How much stock a single pick uses, not how much the units taken so far use together.
 */
function StockPerPick({ quantity }: { quantity: number }) {
  const translator = useTranslator();
  return (
    <small className="block text-muted-foreground">
      {translator('Configurations.stockPerPickHint', { qty: formatQuantity(quantity) })}
    </small>
  );
}
