import type { BackendClient } from '../../data/backend-client';

/** The numbers say which kind of payment it is; an organization may change the names. */
const DEFAULT_PAYMENT_METHODS = [
  { paymentMethodId: 2, name: 'Colones', icon: 'cash' },
  { paymentMethodId: 1, name: 'Dolares', icon: 'dollar-sign' },
  { paymentMethodId: 3, name: 'Sinpe Movil', icon: 'smartphone' },
  { paymentMethodId: 4, name: 'Card', icon: 'credit-card' },
  { paymentMethodId: 5, name: 'Transferencia', icon: 'bank' },
  { paymentMethodId: 6, name: 'Staff', icon: 'cash' },
  { paymentMethodId: 7, name: 'Aplicación externa', icon: 'package' },
];

/** Adds the kinds that are missing: a sign-up that goes on after a failure finds some there. */
export async function createDefaultPaymentMethods(organizationId: string, client: BackendClient) {
  const { data: present } = await client
    .from('payment_methods')
    .select('default_payment_method_id')
    .eq('organization_id', organizationId)
    .throwOnError();
  const kinds = present.map((method) => Number(method.default_payment_method_id));
  await client
    .from('payment_methods')
    .insert(
      DEFAULT_PAYMENT_METHODS.filter((method) => !kinds.includes(method.paymentMethodId)).map(
        ({ paymentMethodId, name, icon }) => ({
          name,
          icon,
          is_active: true,
          organization_id: organizationId,
          default_payment_method_id: paymentMethodId,
        }),
      ),
    )
    .throwOnError();
}
