/*
 * Shows the modifiers as cards, with a filter by type and one dialog for both adding and editing.
 * The manager keeps two pieces of state: the chosen type, and what is being edited. A card reports
 * a click through onEdit, which puts its modifier into that state and so opens the dialog; closing
 * sets it back to null. Deleting doesn't pass through the manager, as each card calls its own
 * mutation.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { ChoiceField } from '../../ui/choice-field';
import { Status } from '../../ui/status';
import { ManagedCard, ManagedCards } from '../articles/managed-cards';
import { useIngredients, useModifierCategories, useProductModifiers } from '../use-catalog';
import { ExtraPrice } from './extra-price';
import type { ProductModifier } from './modifier';
import { ModifierFormDialog } from './modifier-form-dialog';
import { isModifierType, MODIFIER_TYPES } from './modifier-types';
import { useDeleteModifier } from './use-modifier-writes';

export function ModifierManager() {
  const translator = useTranslator();
  // Only the loading state of the ingredients is used here: the cards wait for it, so nobody can
  // open a recipe from a card before the names are there.
  const { productModifiers, isLoading, error, refetch } = useProductModifiers();
  // A recipe is edited with the names of its ingredients.
  const { isLoading: isLoadingIngredients } = useIngredients();
  // An empty text means all types. The filter works on the cards alone: isEmpty looks at the whole
  // list, so a type without modifiers doesn't count as an empty catalog.
  const [type, setType] = useState('');
  // Null keeps the dialog closed, 'new' opens it without a modifier, and a modifier opens it for
  // editing. The dialog is mounted only while this is set, so its own state starts afresh at each
  // opening.
  const [edited, setEdited] = useState<ProductModifier | 'new' | null>(null);

  return (
    <>
      <ManagedCards
        addLabel={translator('Products.addModifier')}
        onAdd={() => setEdited('new')}
        filter={
          <ChoiceField
            id="modifier-type-filter"
            className="w-36"
            label={translator('Products.modifierType')}
            noneLabel={translator('Global.all')}
            options={MODIFIER_TYPES.map((value) => ({
              value,
              label: translator(`Products.modifierType${value}`),
            }))}
            value={type}
            onChange={setType}
          />
        }
        isLoading={isLoading || isLoadingIngredients}
        error={error}
        refetch={refetch}
        isEmpty={productModifiers.length === 0}
        emptyTitle={translator('Products.noModifiers')}
        emptyText={translator('Products.noModifiersDesc')}
      >
        {productModifiers
          .filter((modifier) => !type || modifier.type === type)
          .map((modifier) => (
            <ModifierCard
              key={modifier.id}
              modifier={modifier}
              onEdit={() => setEdited(modifier)}
            />
          ))}
      </ManagedCards>
      {edited && (
        <ModifierFormDialog
          modifier={edited === 'new' ? undefined : edited}
          onClose={() => setEdited(null)}
        />
      )}
    </>
  );
}

type ModifierCardProps = { modifier: ProductModifier; onEdit: () => void };

function ModifierCard({ modifier, onEdit }: ModifierCardProps) {
  const translator = useTranslator();
  const { categories } = useModifierCategories();
  const { mutate: deleteModifier } = useDeleteModifier();
  // A type outside MODIFIER_TYPES is shown as it is stored, because the translation key is built
  // from known types only. A price of 0 shows no price at all.
  const { name, type, notes, price, ingredients } = modifier;
  // Undefined while the categories don't hold this id, or when the modifier has none; the card
  // then leaves the category out.
  const category = categories.find(({ id }) => id === modifier.categoryId);
  return (
    <ManagedCard
      name={name}
      onEdit={onEdit}
      deleteTitle={translator('Products.confirmDeleteModifierTitle')}
      // By a function, which leaves a "$&" in the name alone.
      deleteDescription={translator('Products.confirmDeleteModifierDesc').replace(
        '%{name}',
        () => name,
      )}
      onDelete={() => deleteModifier(modifier.id)}
    >
      <div className="flex flex-wrap gap-1.5">
        {category && <Status>{category.name}</Status>}
        {type && (
          <Status tone="info">
            {isModifierType(type) ? translator(`Products.modifierType${type}`) : type}
          </Status>
        )}
        {ingredients.length > 0 && (
          <Status>
            {ingredients.length === 1
              ? translator('Products.modifierIngredientsOne')
              : translator('Products.modifierIngredientsCount', {
                  count: String(ingredients.length),
                })}
          </Status>
        )}
      </div>
      {notes && <p className="break-words text-muted-foreground text-sm">{notes}</p>}
      {price > 0 && <ExtraPrice price={price} />}
    </ManagedCard>
  );
}
