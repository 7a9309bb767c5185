import type { TranslationKey } from '../../i18n/translate';
import { generateUuid } from '../../platform/uuid';
import { parseInputNumber } from '../../ui/input-number';
import { priceText } from '../amounts/price-text';
import { parseDecimalInput, readTypedAmount } from '../amounts/typed-amount';
import type { Product } from '../products/product';
import type { ChoiceDefinition, ChoiceKind, ChoiceMode } from './choice';
import { CHOICE_WORDS } from './choice-words';
import type { ChoiceGroupInput } from './choices-service';

/** What the editor shows. Every number is the text that was typed. */
export type ChoiceForm = {
  name: string;
  categoryId: string;
  /** Net. */
  price: string;
  isActive: boolean;
  groups: ChoiceGroupDraft[];
};

export type ChoiceGroupDraft = {
  /** Only here: a saved group gets a new one. */
  id: string;
  label: string;
  mode: ChoiceMode;
  requiredUnits: string;
  options: ChoiceOptionDraft[];
};

export type ChoiceOptionDraft = {
  itemId: string;
  /** Stock that one pick uses. */
  quantity: string;
  defaultQuantity: string;
};

export const newGroup = (): ChoiceGroupDraft => ({
  id: generateUuid(),
  label: '',
  mode: 'fixed',
  requiredUnits: '1',
  options: [],
});

export const newOption = (itemId: string, mode: ChoiceMode): ChoiceOptionDraft => ({
  itemId,
  quantity: '1',
  defaultQuantity: mode === 'fixed' ? '1' : '',
});

const toGroupDraft = (group: ChoiceDefinition['groups'][number]): ChoiceGroupDraft => ({
  id: group.id,
  label: group.label ?? '',
  mode: group.mode,
  requiredUnits: String(group.requiredUnits),
  options: group.options.map(({ itemId, quantity, defaultQuantity }) => ({
    itemId,
    quantity: String(quantity),
    defaultQuantity: String(defaultQuantity || ''),
  })),
});

export const toChoiceForm = (definition?: ChoiceDefinition, product?: Product): ChoiceForm => ({
  name: product?.name ?? '',
  categoryId: product?.categoryId ?? '',
  price: product ? priceText(product.price) : '',
  isActive: definition?.isActive ?? true,
  groups: definition?.groups.length ? definition.groups.map(toGroupDraft) : [newGroup()],
});

const readUnits = (text: string) => parseInputNumber(text, true) ?? 0;

/** What has to be mended first, if anything. */
export function choiceFormError(form: ChoiceForm, kind: ChoiceKind): TranslationKey | undefined {
  const { texts } = CHOICE_WORDS[kind];
  if (!form.name.trim()) return `${texts}.errorProductName`;
  if (!form.categoryId) return `${texts}.errorCategory`;
  if (!(readTypedAmount(form.price) >= 0)) return `${texts}.errorPrice`;
  if (form.groups.length === 0) return `${texts}.errorNoGroups`;
  for (const { mode, options, requiredUnits } of form.groups) {
    if (options.length === 0) return `${texts}.errorGroupNoOptions`;
    if (options.some(({ quantity }) => !(parseDecimalInput(quantity) > 0))) {
      return 'Configurations.errorStockPerPick';
    }
    if (mode !== 'fixed') {
      if (readUnits(requiredUnits) < 1) return `${texts}.errorRequiredUnits`;
    } else if (!options.some(({ defaultQuantity }) => readUnits(defaultQuantity) > 0)) {
      return `${texts}.errorFixedNoQty`;
    }
  }
  return undefined;
}

export const toGroupInput = ({
  label,
  mode,
  requiredUnits,
  options,
}: ChoiceGroupDraft): ChoiceGroupInput => ({
  label: label.trim() || undefined,
  mode,
  requiredUnits: mode === 'fixed' ? 1 : readUnits(requiredUnits),
  options: options.map(({ itemId, quantity, defaultQuantity }) => ({
    itemId,
    quantity: parseDecimalInput(quantity),
    defaultQuantity: mode === 'fixed' ? Math.max(0, readUnits(defaultQuantity)) : 0,
  })),
});
