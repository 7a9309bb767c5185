import { expect, test } from 'vitest';
import {
  type ChoiceForm,
  type ChoiceGroupDraft,
  choiceFormError,
  newGroup,
  newOption,
  toGroupInput,
} from './choice-form';

const group = (change: Partial<ChoiceGroupDraft> = {}): ChoiceGroupDraft => ({
  ...newGroup(),
  options: [newOption('mango', 'fixed')],
  ...change,
});
const option = (quantity: string, defaultQuantity: string) => ({
  itemId: 'mango',
  quantity,
  defaultQuantity,
});
const smoothie: ChoiceForm = {
  name: 'Batido',
  categoryId: 'bebidas',
  price: '0',
  isActive: true,
  groups: [group()],
};

test.each<[string, Partial<ChoiceForm>, string | undefined]>([
  ['a price of 0 is a price', {}, undefined],
  ['a blank name', { name: ' ' }, 'errorProductName'],
  ['no category', { categoryId: '' }, 'errorCategory'],
  ['a blank price', { price: '' }, 'errorPrice'],
  ['a negative price', { price: '-5' }, 'errorPrice'],
  ['no group', { groups: [] }, 'errorNoGroups'],
  ['an empty group', { groups: [newGroup()] }, 'errorGroupNoOptions'],
  [
    'less stock than can be counted, before all else',
    { groups: [group({ options: [option('0.004', '0')] })] },
    'errorStockPerPick',
  ],
  ['nothing included', { groups: [group({ options: [option('1', '0')] })] }, 'errorFixedNoQty'],
  [
    'nothing to pick',
    { groups: [group(), group({ mode: 'choose', requiredUnits: '0' })] },
    'errorRequiredUnits',
  ],
])('%s (%#)', (_, change, error) => {
  expect(choiceFormError({ ...smoothie, ...change }, 'configuration')).toBe(
    error && `Configurations.${error}`,
  );
});

test('only a fixed group includes anything, and a pick keeps its stock', () => {
  const options = [option('1.250', '3')];
  expect(toGroupInput(group({ options, requiredUnits: '4' }))).toMatchObject({
    requiredUnits: 1,
    options: [{ quantity: 1250, defaultQuantity: 3 }],
  });
  expect(toGroupInput(group({ options, requiredUnits: '4', mode: 'choose' }))).toMatchObject({
    requiredUnits: 4,
    options: [{ quantity: 1250, defaultQuantity: 0 }],
  });
});
