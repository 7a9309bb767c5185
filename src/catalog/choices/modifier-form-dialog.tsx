/*
 * Edits a product modifier, or creates one when none is passed, in a two-column dialog with the
 * recipe below. The stored modifier is turned into a form once, every field writes its part back
 * through change, and submitting converts the form into the input for the save mutation. The
 * dialog closes when the save succeeds or the user dismisses it. ModifierPrice handles the price
 * field and previews what the guest pays.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { generateUuid } from '../../platform/uuid';
import { useCurrency } from '../../session/use-organization';
import { ChoiceField } from '../../ui/choice-field';
import { Field } from '../../ui/field';
import { FormDialog } from '../../ui/form-dialog';
import { Input } from '../../ui/input';
import { SaveButtons } from '../../ui/save-buttons';
import { isNonNegativeNumberText, readTypedAmount } from '../amounts/typed-amount';
import { useChargeRates } from '../amounts/use-charge-rates';
import { LimitedText } from '../articles/limited-text';
import { RecipeEditor } from '../ingredients/recipe-editor';
import { useIngredients, useModifierCategories } from '../use-catalog';
import type { ProductModifier } from './modifier';
import {
  canSaveModifier,
  MODIFIER_NAME_MAX_LENGTH,
  MODIFIER_NOTES_MAX_LENGTH,
  type ModifierForm,
  toModifierForm,
  toModifierInput,
} from './modifier-form';
import { MODIFIER_TYPES } from './modifier-types';
import { useSaveModifier } from './use-modifier-writes';

type ModifierFormDialogProps = {
  /** None for a new one. */
  modifier?: ProductModifier;
  /**
   * Runs after a successful save as well as on cancel, so it can't be used to tell the two apart.
   */
  onClose: () => void;
};

export function ModifierFormDialog({ modifier, onClose }: ModifierFormDialogProps) {
  const translator = useTranslator();
  // Needed to build the form from the stored recipe.
  const { ingredients } = useIngredients();
  const { categories } = useModifierCategories();
  const { mutate: save, isPending } = useSaveModifier(modifier);
  // Made once and kept for the life of the dialog, so trying again after a failed save sends the
  // same id instead of a second new one.
  const [id] = useState(() => modifier?.id ?? generateUuid());
  // The initial form is computed on the first render alone. A later change of the modifier or the
  // ingredients leaves the typed values as they are, so another modifier needs a freshly mounted
  // dialog.
  const [form, setForm] = useState(() => toModifierForm(modifier, ingredients));
  // Merges into the latest state rather than the one of this render, so two changes in the same
  // event both survive. Fields that are not passed keep their values.
  const change = (changed: Partial<ModifierForm>) => setForm((known) => ({ ...known, ...changed }));
  // Worked out again on each render, so the save button follows the typing.
  const canSave = canSaveModifier(form);

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      columns={2}
      title={translator(modifier ? 'Global.edit' : 'Products.addModifier')}
      description={translator('Products.productModifiersDesc')}
      onSubmit={() => {
        // An invalid form or a save still running makes submitting do nothing, whatever set it
        // off. Closing waits for success, so after a failure the dialog stays open with everything
        // that was typed.
        if (canSave && !isPending) save(toModifierInput(id, form), { onSuccess: onClose });
      }}
      footer={
        <SaveButtons
          label={translator(modifier ? 'Global.save' : 'Products.addModifier')}
          canSave={canSave}
          isSaving={isPending}
          onCancel={onClose}
        />
      }
    >
      <div className="grid content-start gap-4">
        <LimitedText
          id="modifierName"
          label={`${translator('Products.modifierName')} *`}
          placeholder={translator('Products.modifierNamePlaceholder')}
          value={form.name}
          onChange={(name) => change({ name })}
          maxLength={MODIFIER_NAME_MAX_LENGTH}
        />
        <ChoiceField
          id="modifierType"
          label={`${translator('Products.modifierType')} *`}
          options={MODIFIER_TYPES.map((value) => ({
            value,
            label: translator(`Products.modifierType${value}`),
          }))}
          value={form.type}
          onChange={(type) => change({ type })}
        />
        <ChoiceField
          id="modifierCategory"
          label={translator('Products.modifierCategory')}
          noneLabel={translator('Products.modifierCategoryNone')}
          options={categories.map((category) => ({ value: category.id, label: category.name }))}
          value={form.categoryId}
          onChange={(categoryId) => change({ categoryId })}
        />
      </div>
      <div className="grid content-start gap-4">
        <LimitedText
          id="modifierNotes"
          label={translator('Products.modifierNotes')}
          placeholder="..."
          value={form.notes}
          onChange={(notes) => change({ notes })}
          maxLength={MODIFIER_NOTES_MAX_LENGTH}
          multiline
        />
        <ModifierPrice price={form.price} onChange={(price) => change({ price })} />
      </div>
      <div className="grid gap-3 md:col-span-2">
        <div>
          <h3 className="font-medium text-sm">{translator('Products.modifierIngredients')}</h3>
          <p className="text-muted-foreground text-sm">
            {translator('Products.modifierIngredientsDesc')}
          </p>
        </div>
        <RecipeEditor
          id="modifier-recipe"
          lines={form.recipe}
          onChange={(recipe) => change({ recipe })}
          disabled={isPending}
        />
      </div>
    </FormDialog>
  );
}

/**
 * The price is the typed text, not a number, so unfinished input survives; it is read as an amount
 * just for the preview.
 */
type ModifierPriceProps = { price: string; onChange: (price: string) => void };

function ModifierPrice({ price, onChange }: ModifierPriceProps) {
  const translator = useTranslator();
  const { currencySymbol, formatAmount } = useCurrency();
  // Without charges the whole line under the field is left out, as net price and final price need
  // no telling apart.
  const { hasCharges, showIvaPrice, includesService, getPriceWithIva } = useChargeRates();
  // Names the charges in brackets after the guest's price, and is used just when showIvaPrice is
  // set.
  const charges = translator(includesService ? 'Global.chargesIncluded' : 'Global.ivaIncluded');
  // At 0 the preview is hidden and the note about the net price stands alone.
  const amount = readTypedAmount(price);
  // Marks the field with a red border and for screen readers; it does not block typing, as the
  // text is passed on either way.
  const isInvalid = !isNonNegativeNumberText(price);
  return (
    <div className="grid gap-2">
      <Field
        id="modifierPrice"
        label={`${translator('Products.modifierPrice')} (${currencySymbol})`}
        note={translator('Products.modifierPriceDesc')}
      >
        <Input
          id="modifierPrice"
          type="number"
          isMoney
          placeholder="0.00"
          className={isInvalid ? 'border-destructive text-right' : 'text-right'}
          aria-invalid={isInvalid}
          value={price}
          onChange={(event) => onChange(event.target.value)}
        />
      </Field>
      {hasCharges && (
        <p className="text-sm">
          {translator('Products.netPrice')}.{' '}
          {amount > 0 && (
            <strong className="font-semibold">
              {translator('Products.guestPays', {
                price: `${formatAmount(getPriceWithIva(amount))}${showIvaPrice ? ` (${charges})` : ''}`,
              })}
            </strong>
          )}
        </p>
      )}
    </div>
  );
}
