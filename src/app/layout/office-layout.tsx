import { useLayoutEffect } from 'react';
import { Outlet, useLocation } from 'react-router';
import { useOrganizationContext } from '../../session/organization-context';
import { lazyPage } from '../../ui/lazy-page';
import { PageLoading } from '../../ui/page-loading';
import { NoOrganization } from './no-organization';
import { isBarePage, isOfficePage } from './page-kind';

/** The register opens without it. */
export const Office = lazyPage('Office', () => import('./office'));

/** The page, and around those of the office the way through it. */
export function OfficeLayout() {
  const { pathname } = useLocation();
  const { currentOrganization, isLoading } = useOrganizationContext();

  // biome-ignore lint/correctness/useExhaustiveDependencies: every page begins at its top.
  useLayoutEffect(() => {
    window.scrollTo(0, 0);
  }, [pathname]);

  if (!currentOrganization && !isBarePage(pathname)) {
    return isLoading ? <PageLoading /> : <NoOrganization />;
  }
  if (isOfficePage(pathname)) return <Office />;
  return (
    <main className="flex min-w-0 grow flex-col">
      <Outlet />
    </main>
  );
}
