/*
 * Creates or edits an ingredient in a form dialog. The state starts from the ingredient, or from
 * defaults, with the preset laid over it; `IngredientForm` sends back partial changes that
 * `change` merges. On saving, the form is compared with its first state, so that untouched stock
 * isn't sent, and goes to the create or the update write.
 */
import { type ReactNode, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { generateUuid } from '../../platform/uuid';
import { Button } from '../../ui/button';
import { FormDialog } from '../../ui/form-dialog';
import { Spinner } from '../../ui/spinner';
import { useSkuConflict } from '../products/use-sku-conflict';
import type { Ingredient } from './ingredient';
import { IngredientForm } from './ingredient-form';
import {
  canSaveIngredient,
  type IngredientFormData,
  toIngredientForm,
  toIngredientInput,
} from './ingredient-form-data';
import { useCreateIngredient, useUpdateIngredient } from './use-ingredient-writes';

type IngredientDialogProps = {
  /** None for a new one. */
  ingredient?: Ingredient;
  /** Of a new one. */
  categoryId?: string;
  /** Of a new one. */
  type?: Ingredient['category'];
  /** What is filled in already. */
  preset?: Partial<IngredientFormData>;
  /** The cost that is filled in, by the unit that it is for. */
  presetCostIn?: (unit: Ingredient['unit']) => string;
  /** It comes with a delivery, which brings its stock. */
  isReceived?: boolean;
  /** Above the fields. */
  head?: ReactNode;
  onSaved?: (id: string) => void;
  onClose: () => void;
};

export function IngredientDialog({
  ingredient,
  categoryId,
  type,
  preset,
  presetCostIn,
  isReceived,
  head,
  onSaved,
  onClose,
}: IngredientDialogProps) {
  const translator = useTranslator();
  // Made once per dialog, so saving again after a failure sends the same id instead of a second
  // one.
  const [id] = useState(() => ingredient?.id ?? generateUuid());
  // Kept as it was on opening, even if the prop changes meanwhile; the update is sent together
  // with this state.
  const [opened] = useState(ingredient);
  const [start] = useState(() => ({ ...toIngredientForm(ingredient, categoryId), ...preset }));
  const [form, setForm] = useState(start);
  const skuConflict = useSkuConflict(form.sku, id);
  const create = useCreateIngredient();
  const update = useUpdateIngredient();
  const isSaving = create.isPending || update.isPending;
  // A conflicting SKU blocks saving just as invalid fields do, and a running write blocks a second
  // one.
  const canSave = !isSaving && !skuConflict && canSaveIngredient(form);

  const change = (changed: Partial<IngredientFormData>) =>
    setForm((known) => {
      // What somebody typed stays.
      const isPreset = known.cost === presetCostIn?.(known.unit);
      // If the preset gives "2" for grams and "56" for ounces, switching to ounces turns an
      // untouched "2" into "56", while a typed "3" stays "3".
      const cost = changed.unit && isPreset ? presetCostIn(changed.unit) : known.cost;
      // `changed` comes last, so a cost that is being typed wins over the one worked out above.
      return { ...known, cost, ...changed };
    });

  const save = () => {
    // Repeated here because the form's submit calls this whatever state the button is in.
    if (!canSave) return;
    // An existing ingredient keeps its category, a new one takes `type`, and without either it
    // becomes food.
    const input = { ...toIngredientInput(form, start, ingredient?.category ?? type), id };
    // Runs only after a successful write, so a failed one leaves the dialog open with everything
    // that was typed.
    const onSuccess = () => {
      onSaved?.(id);
      onClose();
    };
    if (opened) update.mutate({ ingredient: input, opened }, { onSuccess });
    else create.mutate(input, { onSuccess });
  };
  const description = translator(
    ingredient ? 'Ingredients.updateIngredientDetails' : 'Ingredients.enterIngredientDetails',
  );

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      columns={2}
      title={translator(ingredient ? 'Ingredients.editIngredient' : 'Ingredients.addIngredient')}
      description={`${description} ${translator('Products.requiredFields')}`}
      onSubmit={save}
      footer={
        <Button type="submit" disabled={!canSave}>
          {isSaving && <Spinner />}
          {translator(ingredient ? 'Ingredients.updateIngredient' : 'Ingredients.addIngredient')}
        </Button>
      }
    >
      {head}
      <IngredientForm
        form={form}
        onChange={change}
        skuConflict={skuConflict}
        isReceived={isReceived}
      />
    </FormDialog>
  );
}
