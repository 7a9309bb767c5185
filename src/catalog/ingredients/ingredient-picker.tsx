/*
 * Lets somebody pick ingredients one by one from a searchable list that a category can narrow. The
 * picker remembers only the category: a pick goes to `onPick`, and the ingredient leaves the list
 * once the owner adds its id to `chosenIds`. `inCategories` orders what is left and gives it
 * headings.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { ChoiceField } from '../../ui/choice-field';
import { Combobox } from '../../ui/combobox';
import { Field } from '../../ui/field';
import type { NamedCategory } from '../categories/named-categories-service';
import { useIngredientCategories, useIngredients } from '../use-catalog';
import type { Ingredient } from './ingredient';

type IngredientPickerProps = {
  /**
   * Also the base for the id of the category field, so it has to be unique on the page.
   */
  id: string;
  /** Those that are chosen already aren't offered again. */
  chosenIds: readonly string[];
  onPick: (ingredient: Ingredient) => void;
  /**
   * Only adds the star to the label; the owner has to check that something was chosen.
   */
  required?: boolean;
  disabled?: boolean;
};

/** One ingredient after the other, by typing or by category. */
export function IngredientPicker({
  id,
  chosenIds,
  onPick,
  required = false,
  disabled,
}: IngredientPickerProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { ingredients } = useIngredients();
  const { categories } = useIngredientCategories();
  // Empty means all categories.
  const [categoryId, setCategoryId] = useState('');

  const offered = ingredients.filter(
    (ingredient) =>
      !chosenIds.includes(ingredient.id) && (!categoryId || ingredient.categoryId === categoryId),
  );

  // The combobox value stays empty, so it is ready for the next ingredient after each pick. A cost
  // of 0 is left out rather than shown as a price.
  return (
    <div className="grid gap-x-8 gap-y-4 md:grid-cols-2">
      <ChoiceField
        id={`${id}-category`}
        label={translator('Products.filterByCategory')}
        noneLabel={translator('Products.allCategories')}
        options={categories.map((category) => ({ value: category.id, label: category.name }))}
        value={categoryId}
        onChange={setCategoryId}
        disabled={disabled}
      />
      <Field id={id} label={`${translator('Ingredients.addIngredients')}${required ? ' *' : ''}`}>
        <Combobox
          id={id}
          options={inCategories(offered, categories, translator('Ingredients.noCategory')).map(
            ({ ingredient, group }) => ({
              value: ingredient.id,
              label: ingredient.name,
              description: ingredient.cost ? formatAmount(ingredient.cost) : undefined,
              group,
            }),
          )}
          value=""
          onValueChange={(chosenId) => {
            // The combobox gives back only an id, while the owner gets the whole ingredient; an id
            // that isn't found picks nothing.
            const chosen = ingredients.find((ingredient) => ingredient.id === chosenId);
            if (chosen) onPick(chosen);
          }}
          placeholder={translator('Ingredients.clickOrTapToSearch')}
          searchPlaceholder={translator('Ingredients.searchIngredients')}
          emptyMessage={translator('Ingredients.noIngredientsYet')}
          disabled={disabled}
        />
      </Field>
    </div>
  );
}

/** In the order of the categories, what has none last. A single group needs no heading. */
function inCategories(
  ingredients: readonly Ingredient[],
  categories: readonly NamedCategory[],
  noCategory: string,
) {
  const places = new Map(categories.map(({ id }, place) => [id, place]));
  // No category, or one that isn't in the list, gets the place after the last one. With 3
  // categories that is 3, where `categories[3]` is undefined and the heading falls back to
  // `noCategory`.
  const placeOf = ({ categoryId = '' }: Ingredient) => places.get(categoryId) ?? categories.length;
  // Counts the places in use, not the categories: ingredients at 0, 0 and 3 make two groups, while
  // all of them at 1 make one and get no heading.
  const hasGroups = new Set(ingredients.map(placeOf)).size > 1;
  // The sort is stable, so ingredients keep their given order within a category, and it copies, so
  // the catalog's list isn't reordered.
  const sorted = hasGroups
    ? ingredients.toSorted((one, other) => placeOf(one) - placeOf(other))
    : ingredients;
  return sorted.map((ingredient) => ({
    ingredient,
    group: hasGroups ? (categories[placeOf(ingredient)]?.name ?? noCategory) : undefined,
  }));
}
