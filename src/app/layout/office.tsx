import { useLayoutEffect, useMemo, useState } from 'react';
import { Outlet, useLocation } from 'react-router';
import { useTranslator } from '../../i18n/language-context';
import { useAuthStore } from '../../session/auth-store';
import { isSimpleUserOperator } from '../../session/operator';
import { usePermissions } from '../../session/use-permissions';
import { cn } from '../../ui/cn';
import { ScrollContainer } from '../../ui/scroll-container';
import { TooltipProvider } from '../../ui/tooltip';
import { useIsPhoneWidth } from '../../ui/use-device';
import { MobileNavSheet, toMobileNavItems } from './mobile-nav-sheet';
import { getOfficeMenu } from './office-menu';
import { OfficePageBoundary } from './office-page-boundary';
import { Sidebar } from './sidebar';
import { useOfficeMenus } from './use-office-menus';

/** A page of the office, with the menu that leads to the others. */
export function Office() {
  const { pathname } = useLocation();
  const isPhone = useIsPhoneWidth();
  const translator = useTranslator();
  const { currentRole } = usePermissions();
  const isSimpleUser = useAuthStore((state) => isSimpleUserOperator(state.activeOperator));
  const menu = useMemo(() => getOfficeMenu(currentRole, isSimpleUser), [currentRole, isSimpleUser]);
  const menus = useOfficeMenus();

  const [content, setContent] = useState<HTMLElement | null>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every page begins at its top.
  useLayoutEffect(() => {
    content?.scrollTo(0, 0);
  }, [pathname]);

  // The page keeps its place in here: turning the tablet must not empty a form.
  return (
    <TooltipProvider>
      <div className="flex min-h-0 grow">
        {!isPhone && (
          <Sidebar
            menu={menu}
            currentPath={pathname}
            collapsed={menus.isCollapsed}
            onToggle={menus.toggleSidebar}
          />
        )}
        <main
          ref={setContent}
          // Placed, it keeps the hidden inputs of the forms inside, or they would lengthen the document.
          className={cn(
            'relative flex min-w-0 grow flex-col',
            isPhone ? 'pb-28' : 'overflow-y-auto overscroll-contain',
          )}
        >
          <ScrollContainer value={isPhone ? null : content}>
            <OfficePageBoundary path={pathname}>
              <Outlet />
            </OfficePageBoundary>
          </ScrollContainer>
        </main>
        {isPhone && (
          <MobileNavSheet
            items={toMobileNavItems(menu)}
            isActive={(path) => path === pathname}
            translator={translator}
            open={menus.isMobileMenuOpen}
            onOpenChange={menus.setMobileMenuOpen}
          />
        )}
      </div>
    </TooltipProvider>
  );
}
