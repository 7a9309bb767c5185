/*
 * Lays out the fields of a product without keeping the typed product itself: values come in
 * through `form`, and edits go out through `onChange` as partial changes for the owner to merge.
 * Where one edit affects several values, as with weekdays, a helper builds the whole change so
 * that they arrive together. The form also decides which fields are there: a composite product
 * gives up cost, stock and provider for a recipe editor across both columns.
 */
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { ChoiceField } from '../../ui/choice-field';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { PriceField } from '../amounts/price-field';
import { readTypedAmount } from '../amounts/typed-amount';
import { WeightHelpPopover } from '../amounts/weight-help-popover';
import { CostField } from '../articles/cost-field';
import { NotesField } from '../articles/notes-field';
import { StockFields, UntrackedSwitch } from '../articles/stock-fields';
import { productCategoriesQuery } from '../catalog-queries';
import { RecipeEditor } from '../ingredients/recipe-editor';
import { ProviderFields } from '../suppliers/provider-fields';
import { FirstCategory } from './first-category';
import { areWeekdaysMissing, type ProductFormData } from './product-form-data';
import { chooseWeekdays, switchWeekdays } from './product-form-switches';
import { ProductSwitches } from './product-switches';
import { SkuField } from './sku-field';
import type { SkuConflict } from './use-sku-conflict';
import { WeekdayAvailabilityField } from './weekday-availability-field';

/**
 * The smaller parts below and the switches pick their props from this type, so a change to `form`
 * or `onChange` here reaches them too.
 */
export type ProductFormProps = {
  form: ProductFormData;
  /**
   * Receives only the keys that changed. The owner must merge them into the form it holds;
   * replacing the form with them would lose the other fields.
   */
  onChange: (change: Partial<ProductFormData>) => void;
  /**
   * Null when the SKU is free to use. The dialog also refuses to save while this is set, so
   * showing it at the field tells the user why the button is disabled.
   */
  skuConflict: SkuConflict | null;
  /** A bundle or configurable product: its parts are chosen in place of modifiers. */
  isPromoBundle?: boolean;
  /** A delivery brings its stock; no dish is ever delivered. */
  isReceived?: boolean;
};

/** The fields of a product, for a dialog with two columns. */
export function ProductForm({
  form,
  onChange,
  skuConflict,
  isPromoBundle,
  isReceived,
}: ProductFormProps) {
  // Hiding a field doesn't clear its value. A cost of 5 typed before the recipe switch is turned
  // on stays in the form and shows again when it is turned off. The stock fields return then as
  // well, because `switchRecipe` sets `avoidTracking` back to false.
  const { isComposite } = form;
  return (
    <>
      <div className="grid content-start gap-4">
        <NameAndCategory form={form} onChange={onChange} />
        {!isComposite && (
          <CostField
            id="product-cost"
            value={form.cost}
            onChange={(cost) => onChange({ cost })}
            amount={readTypedAmount(form.cost)}
          />
        )}
        <PriceField
          id={isComposite ? 'price-composite' : 'price'}
          price={form.price}
          onPriceChange={(price) => onChange({ price })}
          perKg={form.isSoldByWeight}
        />
        {!isComposite && (
          <UntrackedSwitch
            id="product-untracked"
            checked={form.avoidTracking}
            onChange={onChange}
          />
        )}
        {!isComposite && !form.avoidTracking && (
          <Stock form={form} onChange={onChange} isReceived={isReceived} />
        )}
        {form.isEnabled && (
          <WeekdayAvailabilityField
            limitWeekdays={form.limitWeekdays}
            availableWeekdays={form.availableWeekdays}
            onToggleLimitWeekdays={(isOn) => onChange(switchWeekdays(isOn, form.availableWeekdays))}
            onAvailableWeekdaysChange={(days) => onChange(chooseWeekdays(days))}
            weekdaysInvalid={areWeekdaysMissing(form)}
          />
        )}
      </div>
      <div className="grid content-start gap-4">
        <SkuField
          id="sku"
          value={form.sku}
          onChange={(sku) => onChange({ sku })}
          conflict={skuConflict}
        />
        {!isComposite && <ProviderFields id="product" {...form} onChange={onChange} />}
        <NotesField
          id="product-notes"
          value={form.notes}
          onChange={(notes) => onChange({ notes })}
        />
        <ProductSwitches
          form={form}
          onChange={onChange}
          isPromoBundle={isPromoBundle}
          isReceived={isReceived}
        />
      </div>
      {isComposite && (
        <div className="md:col-span-2">
          <RecipeEditor
            id="product-recipe"
            lines={form.recipe}
            onChange={(recipe) => onChange({ recipe })}
            required
          />
        </div>
      )}
    </>
  );
}

/**
 * Enough for a part that reads the form and reports changes; `Stock` adds the one further prop it
 * needs.
 */
type PartProps = Pick<ProductFormProps, 'form' | 'onChange'>;

/**
 * Keeps the category as an id in the form. The matching name is looked up by the dialog only when
 * the product is saved.
 */
function NameAndCategory({ form, onChange }: PartProps) {
  const translator = useTranslator();
  // Undefined until loaded, which is not the same as an empty list. Only a loaded list of length 0
  // offers to make the first category; during loading the choice field appears with no options, so
  // the other field doesn't flash up for organizations that do have categories.
  const { data: categories } = useOrganizationQuery(productCategoriesQuery);
  const categoryLabel = `${translator('Global.category')} *`;
  // Added to the label alone, so a category kept out of sales can still be chosen and its id is
  // stored unchanged.
  const hidden = ` (${translator('Categories.notVisibleInSales')})`;
  return (
    <>
      <Field id="product-name" label={`${translator('Products.productName')} *`}>
        <Input
          id="product-name"
          placeholder={translator('Products.productNamePlaceholder')}
          maxLength={255}
          autoComplete="off"
          value={form.name}
          onChange={(event) => onChange({ name: event.target.value })}
        />
      </Field>
      {categories?.length === 0 ? (
        <FirstCategory
          id="product-category"
          label={categoryLabel}
          onAdded={(categoryId) => onChange({ categoryId })}
        />
      ) : (
        <ChoiceField
          id="product-category"
          label={categoryLabel}
          placeholder={translator('Products.selectCategory')}
          options={(categories ?? []).map(({ id, name, showInSales }) => ({
            value: id,
            label: showInSales ? name : name + hidden,
          }))}
          value={form.categoryId}
          onChange={(categoryId) => onChange({ categoryId })}
        />
      )}
    </>
  );
}

/**
 * Rendered only for a tracked product that isn't composite. For a received product the stock input
 * is disabled, since the delivery brings the amount.
 */
function Stock({ form, onChange, isReceived }: PartProps & Pick<ProductFormProps, 'isReceived'>) {
  const translator = useTranslator();
  // The unit follows `isSoldByWeight`: the same typed 2 means 2 kilograms with the switch on and 2
  // pieces with it off. Only the labels change here; the typed number isn't converted.
  const labels = form.isSoldByWeight
    ? {
        stock: (
          <span className="flex items-center gap-1">
            {translator('Products.stockQuantityKg')}
            <WeightHelpPopover />
          </span>
        ),
        minimum: translator('Products.minimumQuantityKg'),
      }
    : {
        stock: translator('Products.stockQuantity'),
        minimum: translator('Products.mininumQuantity'),
      };
  // The order of the props matters. `onChange` and `disableStock` come after the spread and win
  // over form fields of the same name, while a form field called `id` or `labels` would replace
  // the ones given before it.
  return (
    <StockFields
      id="product"
      labels={labels}
      {...form}
      onChange={onChange}
      disableStock={isReceived}
    />
  );
}
