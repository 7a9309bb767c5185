import type { TranslationKey } from '../../i18n/translate';

/** The icons that staff choose from for a method of their own. */
export const PAYMENT_ICON_OPTIONS: { key: string; label: TranslationKey }[] = [
  { key: 'colon', label: 'Settings.iconColon' },
  { key: 'sinpe', label: 'Settings.iconSinpe' },
  { key: 'card', label: 'Settings.iconCard' },
  { key: 'bank', label: 'Settings.iconBank' },
  { key: 'staff', label: 'Settings.iconStaff' },
  { key: 'package', label: 'Settings.iconPackage' },
  { key: 'bitcoin', label: 'Settings.iconBitcoin' },
];

export const DEFAULT_PAYMENT_ICON = 'colon';
