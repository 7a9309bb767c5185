import type { TranslationKey } from '../i18n/translate';

/** What staff are told. */
export type Message = { title: TranslationKey; description?: TranslationKey };

const codeOf = (error: Error) => ('code' in error ? error.code : undefined);
export const isDuplicate = (error: Error) => codeOf(error) === '23505';
export const isStillUsed = (error: Error) => codeOf(error) === '23503';

/** The form looks first, but another device may have taken the SKU a moment ago. */
export const explainDuplicateSku = (error: Error): Message | undefined =>
  isDuplicate(error) && /sku/i.test(error.message)
    ? { title: 'Products.skuAlreadyUsed', description: 'Products.skuAlreadyUsedDescription' }
    : undefined;
