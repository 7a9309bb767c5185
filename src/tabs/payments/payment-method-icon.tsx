/*
 * Finds the icon of a payment method, by its kind first and by its stored icon key second, and
 * draws it.
 */
import {
  Banknote,
  Bitcoin,
  CreditCard,
  Landmark,
  type LucideIcon,
  Package,
  Settings,
  Smartphone,
  Users,
} from 'lucide-react';
import type { PaymentMethod } from './payment-method';

/** By kind: whatever icon staff chose, a card looks like a card. */
const KIND_ICONS: Record<number, LucideIcon> = {
  1: Banknote,
  2: Banknote,
  3: Smartphone,
  4: CreditCard,
  5: Landmark,
  6: Users,
  7: Package,
};

/**
 * A key that is missing here ends up as the `Settings` icon.
 */
const KEY_ICONS: Record<string, LucideIcon> = {
  colon: Banknote,
  dollar: Banknote,
  sinpe: Smartphone,
  card: CreditCard,
  bank: Landmark,
  staff: Users,
  package: Package,
  bitcoin: Bitcoin,
  // Stored by earlier versions.
  cash: Banknote,
  'dollar-sign': Banknote,
  'credit-card': CreditCard,
  smartphone: Smartphone,
};

type Method = Pick<PaymentMethod, 'defaultPaymentMethodId' | 'icon'>;

/**
 * No kind is 0, so a method without one goes on to its key. Kind 4 with the key `bank` still gets
 * `CreditCard`.
 */
export const getPaymentMethodIconComponent = ({ defaultPaymentMethodId, icon }: Method) =>
  KIND_ICONS[defaultPaymentMethodId ?? 0] ?? KEY_ICONS[icon] ?? Settings;

export function PaymentMethodIcon({ className, ...method }: Method & { className?: string }) {
  // Screen readers skip the icon, so the method's name must stand beside it.
  const Icon = getPaymentMethodIconComponent(method);
  return <Icon aria-hidden className={className} />;
}
