/*
 * Shows the switches for how a product is sold, each only where it makes sense with the others.
 * Turning one that touches other fields goes through a helper that returns the switch together
 * with the values it resets, and the owner merges these as a single change. The new form then
 * decides which switches remain: weight and recipe hide each other, so one has to be turned off
 * before the other can be reached.
 */
import { useTranslator } from '../../i18n/language-context';
import { ChoiceField } from '../../ui/choice-field';
import { cn } from '../../ui/cn';
import { SwitchRow } from '../../ui/switch-row';
import { useModifierCategories } from '../use-catalog';
import type { ProductFormProps } from './product-form';
import { switchModifiers, switchRecipe, switchWeight } from './product-form-switches';

/**
 * Taken from the form's own props, so the form can hand them straight through.
 */
type ProductSwitchesProps = Pick<
  ProductFormProps,
  'form' | 'onChange' | 'isPromoBundle' | 'isReceived'
>;

/** How the register sells the product. */
export function ProductSwitches({
  form,
  onChange,
  isPromoBundle = false,
  isReceived,
}: ProductSwitchesProps) {
  const translator = useTranslator();
  const { isEnabled, isSoldByWeight, isComposite, openModifiersOnAdd } = form;
  // Hides the switch without clearing it. Weight resets the modifiers through `switchWeight`, but
  // for a bundle or a received product whatever the form already holds stays in it.
  const canOpenModifiers = !isSoldByWeight && !isPromoBundle && !isReceived;
  return (
    <>
      <div
        className={cn(
          'rounded-md border p-3',
          isEnabled ? 'border-success/60' : 'border-destructive/60 [&_p]:text-destructive',
        )}
      >
        <SwitchRow
          id="product-enabled"
          label={translator('Products.enableOrDisableProduct')}
          note={translator('Products.enableProductDesc')}
          checked={isEnabled}
          onCheckedChange={(isOn) => onChange({ isEnabled: isOn })}
        />
      </div>
      {!isComposite && (
        <SwitchRow
          id="product-by-weight"
          label={translator('Products.soldByWeight')}
          note={translator('Products.soldByWeightDesc')}
          checked={isSoldByWeight}
          onCheckedChange={(isOn) => onChange(switchWeight(isOn))}
        />
      )}
      {canOpenModifiers && (
        <SwitchRow
          id="product-modifiers"
          label={translator('Products.openModifiersOnAdd')}
          note={translator('Products.openModifiersOnAddDesc')}
          checked={openModifiersOnAdd}
          onCheckedChange={(isOn) => onChange(switchModifiers(isOn))}
        />
      )}
      {canOpenModifiers && openModifiersOnAdd && (
        <ModifierCategory
          value={form.defaultModifierCategoryId}
          onChange={(defaultModifierCategoryId) => onChange({ defaultModifierCategoryId })}
        />
      )}
      {!isSoldByWeight && !isReceived && (
        <SwitchRow
          id="product-with-recipe"
          label={translator('Products.productWithRecipe')}
          note={translator('Products.productWithRecipeDesc')}
          checked={isComposite}
          onCheckedChange={(isOn) => onChange(switchRecipe(isOn))}
        />
      )}
    </>
  );
}

/**
 * Mounted only while the modifiers switch is on, so its categories are asked for only then.
 * Turning the switch off sets the choice back to an empty id, and turning it on again starts with
 * nothing chosen.
 */
function ModifierCategory({
  value,
  onChange,
}: {
  /**
   * The category's id; empty when none is chosen.
   */
  value: string;
  onChange: (categoryId: string) => void;
}) {
  const translator = useTranslator();
  const { categories } = useModifierCategories();
  return (
    <ChoiceField
      id="product-modifier-category"
      label={`${translator('Products.defaultModifierCategory')} *`}
      placeholder={translator('Products.selectDefaultModifierCategory')}
      options={categories.map(({ id, name }) => ({ value: id, label: name }))}
      value={value}
      onChange={onChange}
    />
  );
}
