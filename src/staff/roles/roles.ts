import { Calculator, type LucideIcon, ShieldCheck, User, UserCog } from 'lucide-react';
import type { TranslationKey } from '../../i18n/translate';
import type { AppRole } from '../../session/permissions';

/** In the order in which they are offered. */
export const organizationRoles: readonly AppRole[] = ['admin', 'manager', 'cashier', 'accountant'];

const ICONS: Record<AppRole, LucideIcon> = {
  admin: ShieldCheck,
  manager: UserCog,
  cashier: User,
  accountant: Calculator,
};
export const roleIcon = (role: AppRole) => ICONS[role];

const TONES = {
  admin: 'destructive',
  manager: 'info',
  cashier: 'success',
  accountant: 'warning',
} as const satisfies Record<AppRole, string>;
export const roleTone = (role: AppRole) => TONES[role];

const LABELS = {
  admin: 'Settings.Admin',
  manager: 'Settings.Manager',
  cashier: 'Settings.Cashier',
  accountant: 'Settings.Accountant',
} as const satisfies Record<AppRole, TranslationKey>;
export const roleLabelKey = (role: AppRole) => LABELS[role];
