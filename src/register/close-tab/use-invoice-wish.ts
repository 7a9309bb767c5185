import { useState } from 'react';
import { getIvaSettings } from '../../catalog/amounts/charge-settings';
import { isMedioPagoSupported } from '../../sales/invoicing/tax-codes';
import { useSimplifiedRegime } from '../../sales/invoicing/use-simplified-regime';
import { useOrganizationContext } from '../../session/organization-context';
import { methodOf } from './payment-rows';
import type { PaymentState } from './use-payment';

/** Whether the guest wants an invoice in their name, where one can be issued. */
export function useInvoiceWish({ billedTab, payments, money, totals }: PaymentState) {
  const { currentOrganization: organization } = useOrganizationContext();
  const { isSimplifiedRegime } = useSimplifiedRegime();
  const [isOn, setIsOn] = useState(false);
  const [first] = payments;
  const isTaxed = getIvaSettings(organization ?? undefined).enabled && !billedTab.ivaDisabled;
  const isOffered =
    organization?.digitalInvoicesEnabled === true &&
    totals.total > 0 &&
    first !== undefined &&
    isMedioPagoSupported(methodOf(first, money)?.defaultPaymentMethodId) &&
    (isSimplifiedRegime || isTaxed);
  return { isOffered, isOn: isOffered && isOn, turn: setIsOn };
}

export type InvoiceWish = ReturnType<typeof useInvoiceWish>;
