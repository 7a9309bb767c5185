import { expect, test } from 'vitest';
import { parseSupplierInvoiceXml } from './parse-invoice-xml';

test('a file that could grow while it is read is refused unread', () => {
  const file = '<?xml version="1.0"?><!DOCTYPE a [<!ENTITY b "bb">]><a>&b;&b;</a>';
  expect(() => parseSupplierInvoiceXml(file)).toThrow('ProductsXML.damagedXML');
});
