import { Building2, CreditCard, type LucideIcon, Printer, User, Users } from 'lucide-react';
import type { ComponentType } from 'react';
import type { TranslationKey } from '../../i18n/translate';
import { PrinterSettingsSection } from '../../printing/settings/printer-settings-section';
import { MembersSection } from '../../staff/members/members-section';
import { OrganizationSection } from './organization/organization-section';
import { PaymentMethodsSection } from './payment-methods/payment-methods-section';
import { PreferencesCard } from './preferences-card';

export interface SettingsViewer {
  /** A member who is admin or manager. A PIN user is neither that nor an accountant here. */
  isManager: boolean;
  isAccountant: boolean;
}

type Audience = keyof typeof AUDIENCES;

const AUDIENCES = {
  everyone: () => true,
  notAccountant: (viewer: SettingsViewer) => !viewer.isAccountant,
  managers: (viewer: SettingsViewer) => viewer.isManager,
  managersOrAccountant: (viewer: SettingsViewer) => viewer.isManager || viewer.isAccountant,
};

interface SettingsSection {
  id: string;
  labelKey: TranslationKey;
  icon: LucideIcon;
  audience: Audience;
  Panel: ComponentType;
}

// biome-ignore format: one section a line, in the order of the menu.
const SETTINGS_SECTIONS: SettingsSection[] = [
  { id: 'preferences', labelKey: 'Settings.userPreferences', icon: User, audience: 'everyone', Panel: PreferencesCard },
  { id: 'printers', labelKey: 'Settings.printerSettings', icon: Printer, audience: 'notAccountant', Panel: PrinterSettingsSection },
  { id: 'members', labelKey: 'Settings.organizationMembers', icon: Users, audience: 'managers', Panel: MembersSection },
  { id: 'payment-methods', labelKey: 'Global.paymentMethods', icon: CreditCard, audience: 'managers', Panel: PaymentMethodsSection },
  { id: 'organization', labelKey: 'Settings.organizationSettings', icon: Building2, audience: 'managersOrAccountant', Panel: OrganizationSection },
];

export const sectionsFor = (viewer: SettingsViewer) =>
  SETTINGS_SECTIONS.filter(({ audience }) => AUDIENCES[audience](viewer));
