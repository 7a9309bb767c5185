import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { generateUuid } from '../../platform/uuid';
import { useOrganizationContext } from '../../session/organization-context';
import { Field } from '../../ui/field';
import { FormDialog } from '../../ui/form-dialog';
import { Input } from '../../ui/input';
import { SaveButtons } from '../../ui/save-buttons';
import { SwitchRow } from '../../ui/switch-row';
import { isNonNegativeNumberText, readTypedAmount } from '../amounts/typed-amount';
import type { ProductCategory } from '../products/product';
import { CabysFields } from './cabys-fields';
import { useCreateProductCategory, useUpdateProductCategory } from './use-product-category-writes';

type ProductCategoryFormDialogProps = {
  /** None for a new one. */
  category?: ProductCategory;
  onAdded?: (id: string) => void;
  onClose: () => void;
};

export function ProductCategoryFormDialog({
  category,
  onAdded,
  onClose,
}: ProductCategoryFormDialogProps) {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  const createCategory = useCreateProductCategory();
  const updateCategory = useUpdateProductCategory();
  const [id] = useState(() => category?.id ?? generateUuid());
  const [form, setForm] = useState(() => toForm(category));
  const change = (changed: Partial<CategoryForm>) => setForm((known) => ({ ...known, ...changed }));

  const isSaving = createCategory.isPending || updateCategory.isPending;
  const canSave = form.name.trim() !== '' && isNonNegativeNumberText(form.cabysTax);
  const save = () => {
    if (!canSave || isSaving) return;
    const input = { ...toInput(form), id };
    if (category)
      updateCategory.mutate({ category: input, opened: category }, { onSuccess: onClose });
    else {
      const onSuccess = () => {
        onAdded?.(id);
        onClose();
      };
      createCategory.mutate(input, { onSuccess });
    }
  };

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={translator(category ? 'Settings.editCategory' : 'Settings.addCategory')}
      description={translator(category ? 'Settings.editCategoryDesc' : 'Settings.addCategoryDesc')}
      onSubmit={save}
      footer={
        <SaveButtons
          label={translator(category ? 'Global.save' : 'Settings.addCategory')}
          canSave={canSave}
          isSaving={isSaving}
          onCancel={onClose}
        />
      }
    >
      <Field id="product-category-name" label={translator('Settings.categoryName')}>
        <Input
          id="product-category-name"
          placeholder={translator('Settings.categoryNamePlaceholder')}
          maxLength={100}
          autoComplete="off"
          value={form.name}
          onChange={(event) => change({ name: event.target.value })}
        />
      </Field>
      {currentOrganization?.digitalInvoicesEnabled && <CabysFields {...form} onChange={change} />}
      {(['showInSales', 'printInKitchen', 'printInBar'] as const).map((flag) => (
        <SwitchRow
          key={flag}
          id={`category-${flag}`}
          label={translator(`Settings.${flag}`)}
          note={translator(
            flag === 'showInSales' && !form.showInSales
              ? 'Settings.categoryNotVisibleInSales'
              : `Settings.${flag}Desc`,
          )}
          checked={form[flag]}
          onCheckedChange={(isOn) => change({ [flag]: isOn })}
        />
      ))}
      <SwitchRow
        id="category-other-activity"
        label={translator('Settings.useOtherActivityCode')}
        note={translator('Settings.useOtherActivityCodeDesc')}
        checked={form.hasOtherActivity}
        onCheckedChange={(isOn) => change({ hasOtherActivity: isOn, activityCode: '' })}
      />
      {form.hasOtherActivity && (
        <Field id="category-activity-code" label={translator('Settings.activityCode')}>
          <Input
            id="category-activity-code"
            placeholder={translator('Settings.activityCodePlaceholder')}
            maxLength={50}
            autoComplete="off"
            value={form.activityCode}
            onChange={(event) => change({ activityCode: event.target.value })}
          />
        </Field>
      )}
    </FormDialog>
  );
}

const toForm = (category?: ProductCategory) => ({
  name: category?.name ?? '',
  showInSales: category?.showInSales ?? true,
  printInKitchen: category?.printInKitchen ?? false,
  printInBar: category?.printInBar ?? false,
  cabysCode: category?.cabysCode ?? '',
  // A digit typed before a 0 would make 130 % of 13.
  cabysTax: String(category?.cabysTax || ''),
  activityCode: category?.activityCode ?? '',
  hasOtherActivity: Boolean(category?.activityCode),
});

type CategoryForm = ReturnType<typeof toForm>;

const toInput = ({ hasOtherActivity: _, ...form }: CategoryForm) => ({
  ...form,
  name: form.name.trim(),
  cabysCode: form.cabysCode.trim(),
  cabysTax: form.cabysTax.trim() ? readTypedAmount(form.cabysTax) : 0,
  activityCode: form.activityCode.trim(),
});
