/*
 * Keeps the office's navigation as one ordered table and cuts it down to what an operator may see.
 * The first function filters the links by role and PIN use; the second takes that result and lifts
 * the settings out of it. Both drop groups that end up empty and build new groups and lists, so
 * the shared table stays unchanged between calls.
 */
import {
  CalendarDays,
  Carrot,
  ChartNoAxesColumn,
  HandCoins,
  type LucideIcon,
  Megaphone,
  ScrollText,
  Settings,
  Truck,
  UsersRound,
  Utensils,
} from 'lucide-react';
import type { TranslationKey } from '../../i18n/translate';
import type { AppRole } from '../../session/permissions';

export interface OfficeNavLink {
  path: string;
  icon: LucideIcon;
  label: TranslationKey;
}

/**
 * The two rules are checked together: a link with both needs a fitting role and an operator
 * without a PIN.
 */
type OfficeLink = OfficeNavLink & {
  /** For everybody but accountants when absent. */
  roles?: readonly AppRole[];
  /** Not for PIN users, whatever their role. */
  membersOnly?: true;
};

export interface OfficeMenuGroup {
  /** Absent for an entry that stands alone. */
  label?: TranslationKey;
  links: OfficeNavLink[];
}

/**
 * Without "as const" this would be a list of plain strings, which does not fit the roles of a
 * link.
 */
const managers = ['admin', 'manager'] as const;

const OFFICE_NAV_GROUPS: { label?: TranslationKey; links: OfficeLink[] }[] = [
  {
    label: 'Navigation.money',
    links: [
      { path: '/sales', icon: ChartNoAxesColumn, label: 'Home.sales' },
      { path: '/cash', icon: HandCoins, label: 'Home.cash' },
    ],
  },
  {
    label: 'Navigation.catalog',
    links: [
      { path: '/products', icon: Utensils, label: 'Home.products' },
      { path: '/ingredients', icon: Carrot, label: 'Home.ingredients' },
    ],
  },
  { links: [{ path: '/clients', icon: UsersRound, label: 'Home.clients' }] },
  {
    links: [
      {
        path: '/reservations',
        icon: CalendarDays,
        label: 'Home.reservations',
        roles: [...managers, 'cashier'],
      },
    ],
  },
  { links: [{ path: '/providers', icon: Truck, label: 'Home.providers', roles: managers }] },
  {
    label: 'Navigation.admin',
    links: [
      { path: '/logs', icon: ScrollText, label: 'Home.logs', roles: ['admin'] },
      {
        path: '/messages',
        icon: Megaphone,
        label: 'Messages.title',
        roles: managers,
        membersOnly: true,
      },
      { path: '/settings', icon: Settings, label: 'Home.settings' },
    ],
  },
];

/**
 * Replaces the roles for accountants: a new link stays hidden from them until its path is added
 * here, even if its roles name them.
 */
const ACCOUNTANT_PATHS = ['/sales', '/cash', '/settings'];

/** The office as the operator may see it. The role is unknown until their membership was read. */
export function getOfficeMenu(role: AppRole | undefined, isSimpleUser: boolean): OfficeMenuGroup[] {
  // The order matters: accountants are settled before any other rule. A manager with a PIN then
  // loses the messages though the role fits. With an unknown role, links without roles stay and
  // those with roles are hidden.
  const isShown = ({ path, roles, membersOnly }: OfficeLink) => {
    if (role === 'accountant') return ACCOUNTANT_PATHS.includes(path);
    if (membersOnly && isSimpleUser) return false;
    return !roles || (role !== undefined && roles.includes(role));
  };
  // Empty groups go last, after the links were filtered, or a label could stand above nothing.
  return OFFICE_NAV_GROUPS.map((group) => ({
    ...group,
    links: group.links.filter(isShown),
  })).filter(({ links }) => links.length > 0);
}

/** On the sidebar the settings stand apart, at the bottom. */
export const splitOffSettings = (groups: OfficeMenuGroup[]) => ({
  groups: groups
    .map((group) => ({ ...group, links: group.links.filter(({ path }) => path !== '/settings') }))
    .filter(({ links }) => links.length > 0),
  settings: groups.flatMap(({ links }) => links).find(({ path }) => path === '/settings'),
});
