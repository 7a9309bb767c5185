import { Building2, LayoutGrid, Store, UsersRound } from 'lucide-react';
import { Link, useLocation } from 'react-router';
import { AccountSwitcher } from '../../entrance/account-switcher/account-switcher';
import { useTranslator } from '../../i18n/language-context';
import { useBackendReachable } from '../../platform/reachability';
import { useAuthStore } from '../../session/auth-store';
import { isSimpleUserOperator } from '../../session/operator';
import { useOrganizationContext } from '../../session/organization-context';
import { isAnyPinKnown } from '../../session/simple-user-login-service';
import { Button } from '../../ui/button';
import { lazyPage, lazyPart } from '../../ui/lazy-page';
import { Logo } from '../../ui/logo';
import { MenuOnPress } from '../../ui/menu-on-press';
import { UserMenuButton } from './user-menu-button';

const UserMenu = lazyPage('UserMenu', () => import('./user-menu'));

// What they tell has to be read from the backend anyway: the open tabs come first.
const KitchenReady = lazyPart(
  'KitchenReady',
  () => import('../../kitchen/ready-notice/kitchen-ready'),
);
const ExternalOrdersButton = lazyPart(
  'ExternalOrdersButton',
  () => import('../../register/external-orders/external-orders-button'),
);
const HeaderMessagesMarquee = lazyPart(
  'HeaderMessagesMarquee',
  () => import('../../staff/messages/header-messages-marquee'),
);

/**
 * One slim row above the pages; on phones the organization stands under the logo, and a notice takes
 * a row of its own.
 * Isolated, it is not painted anew with each change of a page.
 */
export function HeaderBar() {
  const isSimpleUser = useAuthStore((state) => isSimpleUserOperator(state.activeOperator));
  return (
    <header className="isolate flex shrink-0 flex-wrap items-center gap-x-2 border-b bg-card px-3 py-1.5 md:h-14 md:flex-nowrap md:py-0">
      <div className="flex min-w-0 max-md:w-0 max-md:grow max-md:flex-col max-md:items-start md:items-center md:gap-2">
        <Logo className="h-5 shrink-0 md:h-7" />
        {isSimpleUser ? <OrganizationLabel /> : <AccountSwitcher />}
      </div>
      <HeaderMessagesMarquee className="max-md:order-last max-md:mt-1.5 max-md:basis-full md:max-w-md md:min-w-40 md:shrink-99 md:grow md:basis-96" />
      <div className="ml-auto flex shrink-0 items-center gap-1 md:gap-2 [&_button>svg]:size-5 [&_a>svg]:size-5">
        <div className="size-control">
          <ExternalOrdersButton />
        </div>
        <div className="size-control">
          <KitchenReady />
        </div>
        <AreaSwitch />
        <OperatorSwitch />
        <MenuOnPress menu={UserMenu}>
          <UserMenuButton />
        </MenuOnPress>
      </div>
    </header>
  );
}

/** A PIN user works here and nowhere else. */
function OrganizationLabel() {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  return (
    <p className="flex h-6 min-w-0 max-w-full items-center gap-2 text-xs md:h-control md:px-2 md:text-sm">
      <Building2 aria-hidden className="size-4 shrink-0 text-muted-foreground max-md:hidden" />
      <span className="max-w-60 truncate font-medium">
        {currentOrganization?.name ?? translator('Home.noOrganizations')}
      </span>
    </p>
  );
}

/** Without a connection only people who worked here before can take over; with none, all are locked out. */
function OperatorSwitch() {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  const canTakeOver = useBackendReachable() || isAnyPinKnown(currentOrganization?.id);
  const label = translator('FastSwitch.title');
  if (!canTakeOver) {
    return (
      <Button variant="outline" size="icon" aria-label={label} disabled>
        <UsersRound />
      </Button>
    );
  }
  return (
    <Button asChild variant="outline" size="icon">
      <Link to="/fast-switch" replace aria-label={label}>
        <UsersRound />
      </Link>
    </Button>
  );
}

/** Between the register and everything around it. */
function AreaSwitch() {
  const translator = useTranslator();
  const isRegister = useLocation().pathname === '/tabs';
  const label = translator(isRegister ? 'Navigation.office' : 'Navigation.register');
  const Icon = isRegister ? LayoutGrid : Store;
  return (
    <Button asChild variant="outline" className="max-lg:w-control max-lg:px-0">
      <Link
        to={isRegister ? '/sales' : '/tabs'}
        aria-label={label}
        data-tour={isRegister ? 'office-button' : 'register-button'}
      >
        <Icon />
        <span className="max-lg:hidden">{label}</span>
      </Link>
    </Button>
  );
}
