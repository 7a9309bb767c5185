import { Image } from 'lucide-react';
import { useTranslator } from '../../../i18n/language-context';
import { PAYMENT_METHOD_SINPE_MOVIL } from '../../../tabs/payments/payment-method';
import { MethodBadge } from '../../../ui/method-badge';
import type { Sale } from '../../sale';
import type { PaymentMethodBreakdownRow } from '../payment-method-rows';

const GRAY = '#6B7280';

/** How a sale was paid, in the colours of the breakdown. */
export function PaymentBadges({
  sale,
  methods,
}: {
  sale: Sale;
  methods: PaymentMethodBreakdownRow[];
}) {
  const translator = useTranslator();
  const colorOf = (name: string) =>
    methods.find((method) => method.name === name.toUpperCase())?.color ?? GRAY;
  return (
    <span className="ml-auto inline-flex flex-wrap gap-1">
      {sale.paymentMethods.length === 0 && (
        <MethodBadge color={GRAY}>{translator('Sales.discount100')}</MethodBadge>
      )}
      {sale.paymentMethods.map(({ id, paymentMethod }) => (
        <span key={id} className="inline-flex gap-1">
          <MethodBadge color={colorOf(paymentMethod.name)}>{paymentMethod.name}</MethodBadge>
          {paymentMethod.defaultPaymentMethodId === PAYMENT_METHOD_SINPE_MOVIL &&
            sale.sinpePhotoUrl && (
              <MethodBadge color={GRAY}>
                <Image className="size-3" aria-label={translator('Sales.sinpeTransactionPhoto')} />
              </MethodBadge>
            )}
        </span>
      ))}
    </span>
  );
}
