/*
 * Lists the payments of a sale, each with an editor for its method and its amount. A choice stays
 * in local state as a draft until it is saved, and correct from useSalePayments then carries out
 * the change. Payments in a dollar method are shown in USD, the others in the currency of the
 * organization.
 */
import { useState } from 'react';
import { formatCurrency } from '../../session/currency';
import { useCurrency } from '../../session/use-organization';
import { isDollarPaymentMethod } from '../../tabs/payments/payments';
import { useTapShield } from '../../ui/tap-shield';
import { PaymentMethodEditor } from './payment-method-editor';
import type { useSalePayments } from './use-sale-payments';

/** How a sale was paid. One method is corrected at a time. */
export function SalePaymentRows({ payment }: { payment: ReturnType<typeof useSalePayments> }) {
  const { currentCurrency } = useCurrency();
  const { payments, paymentMethods, isLoading, isSaving, correct } = payment;
  // A single draft for the whole list: starting to edit another payment replaces it, and the
  // unsaved choice is lost.
  const [edited, setEdited] = useState<{ id: string; methodId: string }>();
  useTapShield(edited !== undefined);

  return (
    <ul className="grid gap-2">
      {payments.map(({ id, paymentMethod, amount }) => {
        const isEditing = edited?.id === id;
        // A method that was deleted since is still the one of this payment.
        const offered = paymentMethods.some((method) => method.id === paymentMethod.id)
          ? paymentMethods
          : [paymentMethod, ...paymentMethods];
        // The edited row shows the draft and the others their stored method. isSaving goes to
        // every row, so no other edit can begin during a save.
        return (
          <li key={id} className="flex flex-wrap items-center justify-end gap-x-3 gap-y-1">
            <PaymentMethodEditor
              value={isEditing ? edited.methodId : paymentMethod.id}
              paymentMethods={offered}
              isEditing={isEditing}
              isLoading={isLoading}
              isUpdating={isSaving}
              onEdit={() => setEdited({ id, methodId: paymentMethod.id })}
              onChange={(methodId) => setEdited({ id, methodId })}
              onSave={async () => {
                // The draft is cleared only after correct has finished. If it rejects, the next
                // line isn't reached and the row stays open with the choice intact.
                if (edited) await correct(id, edited.methodId);
                setEdited(undefined);
              }}
            />
            <span className="whitespace-nowrap text-right font-medium">
              {formatCurrency(
                amount,
                isDollarPaymentMethod(paymentMethod) ? 'USD' : currentCurrency,
              )}
            </span>
          </li>
        );
      })}
    </ul>
  );
}
