import type { TranslationKey } from '../../../i18n/translate';
import type { ClientFormValues } from '../client';

type Problem = { about: 'identity' | 'address' | 'discount'; text: TranslationKey };

const isPercent = (value?: number) => value !== undefined && value >= 0 && value <= 100;

/** The first thing that keeps a customer from being saved or invoiced. */
export function findFormProblem(
  values: ClientFormValues,
  isFrequent: boolean,
): Problem | undefined {
  const identity = (text: TranslationKey): Problem => ({ about: 'identity', text });
  if (!values.identification.trim()) return identity('Invoices.requiredIdentification');
  if (!values.name.trim()) return identity('Invoices.requiredName');
  if (!values.email.trim()) return identity('Invoices.requiredEmail');
  if (!values.tipo.trim()) return identity('Invoices.requiredTipo');
  const { province, canton, district } = values.address;
  if (![province, canton, district].every((code) => code.trim())) {
    return { about: 'address', text: 'Invoices.requiredAddress' };
  }
  if (isFrequent && !isPercent(values.discount)) {
    return { about: 'discount', text: 'Clients.invalidDiscount' };
  }
  return undefined;
}
