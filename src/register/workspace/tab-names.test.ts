import { expect, test } from 'vitest';
import { hasOpenTabWithCustomerName, isQuickSaleTab, nameStamp } from './tab-names';

test('the stamp of a name is short, and the same in every language', () => {
  expect(nameStamp(new Date(2024, 11, 21, 18, 7))).toBe('21/12 6:07 PM');
});

test.each([
  ['by its mark', { customerName: 'Ana', isQuickSale: true }, true],
  ['by its name, when it is older than the mark', { customerName: 'Venta Rápida 3' }, true],
  ['never against its mark', { customerName: 'Quick Sale 3', isQuickSale: false }, false],
])('a quick sale is known %s', (_, tab, expected) => {
  expect(isQuickSaleTab(tab)).toBe(expected);
});

test('customers who read the same are one customer', () => {
  const tabs = [
    { customerName: 'José  Mora', isOpen: true },
    { customerName: 'Ana', isOpen: false },
  ];
  expect(hasOpenTabWithCustomerName(' jose mora ', tabs)).toBe(true);
  expect(hasOpenTabWithCustomerName('Ana', tabs)).toBe(false);
});
