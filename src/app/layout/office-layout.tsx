import { useLayoutEffect, useMemo, useState } from 'react';
import { Outlet, useLocation } from 'react-router';
import { useTranslator } from '../../i18n/language-context';
import { useAuthStore } from '../../session/auth-store';
import { isSimpleUserOperator } from '../../session/operator';
import { useOrganizationContext } from '../../session/organization-context';
import { usePermissions } from '../../session/use-permissions';
import { cn } from '../../ui/cn';
import { ScrollContainer } from '../../ui/scroll-container';
import { useIsPhoneWidth } from '../../ui/use-device';
import { PageLoading } from '../page-loading';
import { MobileNavSheet, toMobileNavItems } from './mobile-nav-sheet';
import { NoOrganization } from './no-organization';
import { getOfficeMenu } from './office-menu';
import { isBarePage, isOfficePage } from './page-kind';
import { Sidebar } from './sidebar';
import { useOfficeMenus } from './use-office-menus';

/** The page, and beside it the way through the office. */
export function OfficeLayout() {
  const { pathname } = useLocation();
  const { currentOrganization, isLoading } = useOrganizationContext();
  const isPhone = useIsPhoneWidth();
  const isOffice = isOfficePage(pathname);
  const translator = useTranslator();
  const { currentRole } = usePermissions();
  const isSimpleUser = useAuthStore((state) => isSimpleUserOperator(state.activeOperator));
  const menu = useMemo(() => getOfficeMenu(currentRole, isSimpleUser), [currentRole, isSimpleUser]);
  const menus = useOfficeMenus();

  const [content, setContent] = useState<HTMLElement | null>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every page begins at its top.
  useLayoutEffect(() => {
    window.scrollTo(0, 0);
    content?.scrollTo(0, 0);
  }, [pathname]);

  if (!currentOrganization && !isBarePage(pathname)) {
    return isLoading ? <PageLoading /> : <NoOrganization />;
  }
  // The page keeps its place in here: turning the tablet must not empty a form.
  return (
    <div className="flex min-h-0 grow">
      {isOffice && !isPhone && (
        <Sidebar
          menu={menu}
          currentPath={pathname}
          collapsed={menus.isCollapsed}
          onToggle={menus.toggleSidebar}
        />
      )}
      <main
        ref={setContent}
        className={cn(
          'flex min-w-0 grow flex-col',
          isOffice && !isPhone && 'overflow-y-auto overscroll-contain',
          isPhone && !isBarePage(pathname) && 'pb-28',
        )}
      >
        <ScrollContainer value={isOffice && !isPhone ? content : null}>
          <Outlet />
        </ScrollContainer>
      </main>
      {isOffice && isPhone && (
        <MobileNavSheet
          items={toMobileNavItems(menu)}
          isActive={(path) => path === pathname}
          translator={translator}
          open={menus.isMobileMenuOpen}
          onOpenChange={menus.setMobileMenuOpen}
        />
      )}
    </div>
  );
}
