import { PostgrestError } from '@supabase/supabase-js';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import type { PaymentMethod } from './payment-method';

export type PaymentMethodInput = Pick<PaymentMethod, 'name' | 'icon' | 'isActive'>;

/** It can be deactivated, and no longer be deleted. */
export class PaymentMethodHasSales extends Error {}

export const toPaymentMethod = (row: Row<'payment_methods'>): PaymentMethod => ({
  id: row.id,
  name: row.name,
  icon: row.icon,
  isActive: row.is_active ?? false,
  createdAt: new Date(row.created_at ?? Date.now()),
  organizationId: row.organization_id ?? '',
  defaultPaymentMethodId: Number(row.default_payment_method_id) || undefined,
});

const toColumns = ({ name, icon, isActive }: PaymentMethodInput) => ({
  name,
  icon,
  is_active: isActive,
});

const table = () => getBackendClient().from('payment_methods');

/** Says what failed before the backend's own words. Its code stays: a failure may pass. */
function orFail<Data>(
  doing: string,
  { data, error }: { data: Data; error: PostgrestError | null },
) {
  if (error) {
    throw new PostgrestError({ ...error, message: `Error ${doing}: ${error.message}` });
  }
  return data as NonNullable<Data>;
}

export const paymentMethodsService = {
  async getPaymentMethods(organizationId: string): Promise<PaymentMethod[]> {
    const answer = await table().select().eq('organization_id', organizationId);
    return orFail('fetching payment methods', answer).map(toPaymentMethod);
  },

  /** It gets no kind: a method that staff add is just a payment in the organization's currency. */
  async createPaymentMethod(input: PaymentMethodInput, organizationId: string) {
    const answer = await table()
      .insert({ ...toColumns(input), organization_id: organizationId })
      .select()
      .single();
    return toPaymentMethod(orFail('creating payment method', answer));
  },

  async updatePaymentMethod({ id, ...input }: PaymentMethodInput & { id: string }) {
    const answer = await table().update(toColumns(input)).eq('id', id).select().single();
    return toPaymentMethod(orFail('updating payment method', answer));
  },

  /** A sale keeps only the method's id: without the method nobody could tell its cash from its cards. */
  async deletePaymentMethod(id: string) {
    const sales = await getBackendClient()
      .from('sales')
      .select('id')
      .contains('payment_methods', JSON.stringify([{ methodId: id }]))
      .limit(1);
    if (orFail('looking for sales of payment method', sales).length > 0) {
      throw new PaymentMethodHasSales();
    }
    // Row security hides a forbidden deletion instead of refusing it; then no row comes back.
    orFail('deleting payment method', await table().delete().eq('id', id).select('id').single());
  },
};
