import { fetchTicketIssuing } from '../outbox/senders';
import { fetchAhead, lazyPage } from '../ui/lazy-page';

/** Open to everybody. */
export const publicPages = {
  '/auth': lazyPage('Auth', () => import('../entrance/sign-in/auth'), 'first'),
  '/signup': lazyPage('Signup', () => import('../entrance/sign-up/signup')),
  '/auth/reset-password': lazyPage(
    'ResetPassword',
    () => import('../entrance/password-recovery/reset-password'),
  ),
  '/auth/forgot-password': lazyPage(
    'ForgotPassword',
    () => import('../entrance/password-recovery/forgot-password'),
  ),
};

/** For people who are signed in. */
export const staffPages = {
  '/fast-switch': lazyPage('FastSwitch', () => import('../staff/fast-switch/fast-switch'), 'first'),
  '/tabs': lazyPage('TabsPage', () => import('../register/tabs-page'), 'first'),
  '/products': lazyPage('ProductManagement', () => import('../catalog/products/products-page')),
  '/ingredients': lazyPage(
    'IngredientsPage',
    () => import('../catalog/ingredients/ingredients-page'),
  ),
  '/providers': lazyPage('ProviderManagement', () => import('../catalog/suppliers/providers-page')),
  '/clients': lazyPage('ClientsPage', () => import('../sales/customers/clients-page')),
  '/sales': lazyPage('SalesManagement', () => import('../sales/reports/sales-page')),
  '/cash': lazyPage('CashBalancing', () => import('../cash/cash-balancing')),
  '/logs': lazyPage('LogsManagement', () => import('../office/audit-log/logs-management')),
  '/settings': lazyPage(
    'SettingsManagement',
    () => import('../office/settings/settings-management'),
  ),
  '/messages': lazyPage('MessageManagement', () => import('../staff/messages/message-management')),
  '/kitchen': lazyPage('KitchenView', () => import('../kitchen/board/kitchen-view')),
  '/reservations': lazyPage(
    'ReservationsView',
    () => import('../office/reservations/reservations-view'),
  ),
};

export const NotFound = lazyPage('NotFound', () => import('./not-found'));

/** Old addresses, and the one without a name. */
export const movedPages = {
  '/': '/tabs',
  '/reports': '/logs',
} as const satisfies Record<string, keyof typeof staffPages>;

/** What a page needs first of the backend, where that is much. */
const firstReads: Partial<Record<string, (organizationId: string) => Promise<unknown>>> = {
  '/cash': async (id) => (await import('../cash/use-cash-day')).readToday(id),
};

/** Fetches a page ahead of its first showing; given the organization, also what it shows of it. */
export async function fetchPage(path: string, organizationId?: string) {
  const pages: Partial<Record<string, { fetch: () => Promise<unknown> }>> = {
    ...publicPages,
    ...staffPages,
  };
  const moved: Record<string, string | undefined> = movedPages;
  try {
    await Promise.all([
      pages[moved[path] ?? path]?.fetch(),
      organizationId && firstReads[path]?.(organizationId),
    ]);
  } catch (error) {
    // Shown, it is fetched again, and then a failure reaches somebody.
    console.warn(`The page ${path} could not be fetched ahead:`, error);
  }
}

/** What a register works with when the internet drops. `vite.config.ts` keeps the same on the device. */
const OFFLINE_PAGES = ['/auth', '/fast-switch', '/tabs', '/kitchen'];

/** The office reads its numbers from the backend anyway: its pages come when they are opened. */
export async function fetchRegister() {
  await fetchAhead(
    Object.entries({ ...publicPages, ...staffPages })
      .filter(([path]) => !OFFLINE_PAGES.includes(path))
      .map(([, page]) => page),
  );
  await fetchTicketIssuing();
}
