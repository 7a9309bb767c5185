/*
 * Draws the fields of an ingredient and holds none of their values. Each field reads from `form`
 * and reports an edit through `onChange` as a partial change, which the owner has to merge and
 * pass back. Costs are read by the same `readCost` that is used for saving, so the amount handed
 * to the cost field is the one that will be stored.
 */
import { useTranslator } from '../../i18n/language-context';
import { ChoiceField } from '../../ui/choice-field';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { CostField } from '../articles/cost-field';
import { NotesField } from '../articles/notes-field';
import { StockFields, UntrackedSwitch } from '../articles/stock-fields';
import { SkuField } from '../products/sku-field';
import type { SkuConflict } from '../products/use-sku-conflict';
import { ProviderFields } from '../suppliers/provider-fields';
import { useIngredientCategories } from '../use-catalog';
import type { Ingredient } from './ingredient';
import { type IngredientFormData, readCost } from './ingredient-form-data';
import { INGREDIENT_UNITS } from './ingredient-units';

type IngredientFormProps = {
  /**
   * The raw texts, not numbers, so a half-typed "1," stays as it is while somebody types.
   */
  form: IngredientFormData;
  /**
   * Gets only the fields that changed. Replacing the whole form with it would lose the others.
   */
  onChange: (change: Partial<IngredientFormData>) => void;
  skuConflict: SkuConflict | null;
  /** A delivery brings its stock. */
  isReceived?: boolean;
};

/** The fields of an ingredient, for a dialog with two columns. */
export function IngredientForm({ form, onChange, skuConflict, isReceived }: IngredientFormProps) {
  const translator = useTranslator();
  // Offered by id, and the form stores just that id; having no category is a choice of its own.
  const { categories } = useIngredientCategories();
  // Two sibling columns without a wrapper, so that the dialog's own grid can place them. The
  // chosen unit decides how the cost is read: "1.125" per gram is 1.13, but "1.500" per whole unit
  // is 1500. The unit's cast holds because its options are the keys of `INGREDIENT_UNITS`.
  // Switching tracking off hides the stock fields but leaves their texts in the form, so they are
  // back when it is switched on again.
  return (
    <>
      <div className="grid content-start gap-4">
        <Field id="ingredient-name" label={`${translator('Ingredients.ingredientName')} *`}>
          <Input
            id="ingredient-name"
            placeholder={translator('Ingredients.ingredientNamePlaceholder')}
            maxLength={255}
            autoComplete="off"
            value={form.name}
            onChange={(event) => onChange({ name: event.target.value })}
          />
        </Field>
        <div className="grid grid-cols-2 items-end gap-4">
          <ChoiceField
            id="ingredient-category"
            label={translator('Ingredients.category')}
            noneLabel={translator('Ingredients.noCategory')}
            options={categories.map(({ id, name }) => ({ value: id, label: name }))}
            value={form.categoryId}
            onChange={(categoryId) => onChange({ categoryId })}
          />
          <ChoiceField
            id="ingredient-unit"
            label={`${translator('Ingredients.ingredientUnit')} *`}
            options={Object.entries(INGREDIENT_UNITS).map(([value, label]) => ({
              value,
              label: translator(label),
            }))}
            value={form.unit}
            onChange={(unit) => onChange({ unit: unit as Ingredient['unit'] })}
          />
        </div>
        <CostField
          id="ingredient-cost"
          value={form.cost}
          onChange={(cost) => onChange({ cost })}
          amount={readCost(form)}
          isMoney={form.unit === 'unit'}
        />
        <UntrackedSwitch
          id="ingredient-untracked"
          checked={form.avoidTracking}
          onChange={onChange}
        />
        {!form.avoidTracking && (
          <StockFields
            id="ingredient"
            labels={{
              stock: translator('Products.stockQuantity'),
              minimum: translator('Products.mininumQuantity'),
            }}
            {...form}
            onChange={onChange}
            disableStock={isReceived}
          />
        )}
      </div>
      <div className="grid content-start gap-4">
        <SkuField
          id="ingredient-sku"
          value={form.sku}
          onChange={(sku) => onChange({ sku })}
          conflict={skuConflict}
        />
        <ProviderFields id="ingredient" {...form} onChange={onChange} />
        <NotesField
          id="ingredient-notes"
          value={form.notes}
          onChange={(notes) => onChange({ notes })}
        />
      </div>
    </>
  );
}
