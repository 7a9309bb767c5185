import { Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { generateUuid } from '../../platform/uuid';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { Button } from '../../ui/button';
import { ChoiceField } from '../../ui/choice-field';
import { Field } from '../../ui/field';
import { FormDialog } from '../../ui/form-dialog';
import { Input } from '../../ui/input';
import { SaveButtons } from '../../ui/save-buttons';
import { SwitchRow } from '../../ui/switch-row';
import { PriceField } from '../amounts/price-field';
import { readTypedAmount } from '../amounts/typed-amount';
import { productCategoriesQuery } from '../catalog-queries';
import { useProducts } from '../use-catalog';
import type { ChoiceDefinition, ChoiceKind } from './choice';
import {
  type ChoiceForm,
  type ChoiceGroupDraft,
  choiceFormError,
  newGroup,
  toChoiceForm,
  toGroupInput,
} from './choice-form';
import { ChoiceGroupEditor } from './choice-group-editor';
import { CHOICE_WORDS } from './choice-words';
import { useChoiceItems } from './use-choice-items';
import { useSaveChoice } from './use-choice-writes';

type ChoiceDialogProps = {
  kind: ChoiceKind;
  /** None for a new one. */
  definition?: ChoiceDefinition;
  onClose: () => void;
};

/** Defines a bundle or a configurable product, and with it the product that is sold. */
export function ChoiceDialog({ kind, definition, onClose }: ChoiceDialogProps) {
  const translator = useTranslator();
  const { texts, fieldPrefix } = CHOICE_WORDS[kind];
  const { products } = useProducts();
  const { data: categories = [] } = useOrganizationQuery(productCategoriesQuery);
  const { items, nameOf } = useChoiceItems(kind);
  const [ids] = useState(() => ({
    id: definition?.id ?? generateUuid(),
    productId: definition?.productId ?? generateUuid(),
  }));
  const [opened] = useState(() => products.find(({ id }) => id === definition?.productId));
  const [start] = useState(() => toChoiceForm(definition, opened));
  const [form, setForm] = useState(start);
  const [hasTried, setTried] = useState(false);
  const { mutate: save, isPending } = useSaveChoice(kind, definition === undefined);
  const change = (changed: Partial<ChoiceForm>) => setForm((known) => ({ ...known, ...changed }));
  const changeGroup = (changed: ChoiceGroupDraft) =>
    change({ groups: form.groups.map((group) => (group.id === changed.id ? changed : group)) });
  const category = categories.find(({ id }) => id === form.categoryId);
  const error = choiceFormError({ ...form, categoryId: category?.id ?? '' }, kind);

  // The product may have been taken off sale in its own form, or put back.
  const isDefinitionKept =
    definition &&
    form.groups === start.groups &&
    form.isActive === start.isActive &&
    form.isActive === (opened?.isEnabled !== false);

  const submit = () => {
    setTried(true);
    if (error || !category || isPending) return;
    save(
      {
        id: ids.id,
        isNew: definition === undefined,
        isActive: form.isActive,
        groups: isDefinitionKept ? undefined : form.groups.map(toGroupInput),
        opened,
        product: {
          id: ids.productId,
          name: form.name.trim(),
          category: category.name,
          categoryId: category.id,
          price: readTypedAmount(form.price),
        },
      },
      { onSuccess: onClose },
    );
  };

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      columns={2}
      title={translator(definition ? `${texts}.editTitle` : `${texts}.createTitle`)}
      description={definition ? undefined : translator(`${texts}.createFlowHint`)}
      onSubmit={submit}
      footer={
        <SaveButtons
          label={translator('Global.save')}
          canSave
          isSaving={isPending}
          onCancel={onClose}
        />
      }
    >
      <div className="grid content-start gap-4">
        <h3 className="leading-9 font-medium">{translator(CHOICE_WORDS[kind].product)}</h3>
        <Field
          id={`${fieldPrefix}-product-name`}
          label={`${translator(`${texts}.saleProductName`)} *`}
        >
          <Input
            id={`${fieldPrefix}-product-name`}
            placeholder={translator(`${texts}.saleProductNamePlaceholder`)}
            maxLength={255}
            autoComplete="off"
            value={form.name}
            onChange={(event) => change({ name: event.target.value })}
          />
        </Field>
        <ChoiceField
          id={`${fieldPrefix}-product-category`}
          label={`${translator(`${texts}.saleProductCategory`)} *`}
          placeholder={translator('Products.selectCategory')}
          options={categories.map(({ id, name }) => ({ value: id, label: name }))}
          value={form.categoryId}
          onChange={(categoryId) => change({ categoryId })}
        />
        <PriceField
          id={`${fieldPrefix}-product-price`}
          price={form.price}
          onPriceChange={(price) => change({ price })}
        />
        <p className="text-muted-foreground text-xs">{translator(`${texts}.nonTrackableHint`)}</p>
        <SwitchRow
          id={`${fieldPrefix}-active`}
          label={translator(`${texts}.isActive`)}
          note={translator(`${texts}.isActiveHint`)}
          checked={form.isActive}
          onCheckedChange={(isActive) => change({ isActive })}
        />
      </div>
      <div className="grid min-w-0 grid-cols-[minmax(0,1fr)] content-start gap-4">
        <div className="flex items-center justify-between gap-3">
          <h3 className="font-medium">{translator(`${texts}.groupsHeading`)}</h3>
          <Button
            type="button"
            variant="outline"
            size="sm"
            onClick={() => change({ groups: [...form.groups, newGroup()] })}
          >
            <Plus />
            {translator(`${texts}.addGroup`)}
          </Button>
        </div>
        {form.groups.map((group) => (
          <ChoiceGroupEditor
            key={group.id}
            kind={kind}
            group={group}
            items={items}
            nameOf={nameOf}
            onChange={changeGroup}
            onRemove={() =>
              change({ groups: form.groups.filter((known) => known.id !== group.id) })
            }
          />
        ))}
      </div>
      {hasTried && error && (
        <p
          role="alert"
          className="sticky -bottom-5 rounded-md border border-destructive/60 bg-card px-3 py-2 text-destructive text-sm md:col-span-2"
        >
          {translator(error)}
        </p>
      )}
    </FormDialog>
  );
}
