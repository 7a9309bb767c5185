import { Suspense } from 'react';
import { useLocation } from 'react-router';
import { usePrintStation } from '../printing/station/use-print-station';
import { useOrganizationContext } from '../session/organization-context';
import { cn } from '../ui/cn';
import { PageLoading } from '../ui/page-loading';
import { useIsPhoneWidth } from '../ui/use-device';
import { HeaderBar } from './header/header-bar';
import { OfficeLayout } from './layout/office-layout';
import { OrganizationError } from './layout/organization-error';
import { isBarePage, isOfficePage } from './layout/page-kind';
import { NavigationTour } from './tour/navigation-tour';

/** What surrounds every signed-in page. */
export function ProtectedLayout() {
  // First of all: this device may print for the others, whatever its own screen shows.
  usePrintStation();
  const { pathname } = useLocation();
  const { currentOrganization, isError } = useOrganizationContext();
  const isPhone = useIsPhoneWidth();

  if (!currentOrganization && isError && pathname !== '/fast-switch') return <OrganizationError />;

  const isAsHighAsTheScreen = currentOrganization && !isPhone && isOfficePage(pathname);
  return (
    <div className={cn('flex grow flex-col', isAsHighAsTheScreen && 'h-0 overflow-hidden')}>
      {!isBarePage(pathname) && <HeaderBar />}
      <NavigationTour />
      {/* The header stays where it is while a page is fetched. */}
      <Suspense fallback={<PageLoading />}>
        <OfficeLayout />
      </Suspense>
    </div>
  );
}
