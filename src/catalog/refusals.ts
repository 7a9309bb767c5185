import type { TranslationKey } from '../i18n/translate';
import { isDuplicate, isNetworkError } from '../platform/failures';

/** What staff are told. */
export type Message = { title: TranslationKey; description?: TranslationKey };

/** The form looks first, but another device may have taken the SKU a moment ago. */
export const explainDuplicateSku = (error: Error): Message | undefined =>
  isDuplicate(error) && /sku/i.test(error.message)
    ? { title: 'Products.skuAlreadyUsed', description: 'Products.skuAlreadyUsedDescription' }
    : undefined;

/** Without an answer, it may be recorded all the same. */
export const explainLossFailure = (error: unknown): Message => ({
  title: 'Losses.reportFailed',
  description: isNetworkError(error) ? 'Losses.reportAgain' : undefined,
});
