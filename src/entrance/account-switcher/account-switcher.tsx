/*
 * Shows which organization the device is working with on a button that leads to the account menu.
 */
import { Building2, ChevronDown } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import { useSavedAccounts } from '../../session/saved-accounts';
import { Button } from '../../ui/button';
import { lazyPage } from '../../ui/lazy-page';
import { MenuOnPress } from '../../ui/menu-on-press';

/**
 * Created once, outside the component: made during a render, it would be a new component type each
 * time, and React would throw away the open menu with its state.
 */
const AccountMenu = lazyPage('AccountMenu', () => import('./account-menu'));

/** Between the organizations and accounts that this device knows. */
export function AccountSwitcher() {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  // The saved account's name comes first, then the organization's, then the slugs. Empty strings
  // fall through as well: with orgName '' and an organization named "Acme", the button reads
  // "Acme".
  const { currentAccount } = useSavedAccounts();
  return (
    <MenuOnPress menu={AccountMenu}>
      <Button
        variant="ghost"
        className="min-w-0 max-w-full shrink px-2 max-md:h-6 max-md:gap-1 max-md:px-0 max-md:text-xs"
      >
        <Building2 className="text-muted-foreground max-md:hidden" />
        <span className="max-w-60 truncate">
          {currentAccount?.orgName ||
            currentOrganization?.name ||
            currentAccount?.slug ||
            currentOrganization?.slug ||
            translator('Home.noOrganizations')}
        </span>
        <ChevronDown className="text-muted-foreground" />
      </Button>
    </MenuOnPress>
  );
}
