/*
 * Shows where the user is at work and offers the accounts saved on this device, to switch to,
 * remove or add to. A choice in the menu changes no account yet: it sets `open`, and that one
 * state decides which dialog is mounted. Each dialog gets `close`, which sets the state back to
 * null.
 */
import { Building2, ChevronDown, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import { type SavedAccount, useSavedAccounts } from '../../session/saved-accounts';
import { Button } from '../../ui/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { AccountAuthModal } from './account-auth-modal';
import { AccountRow } from './account-row';
import { RemoveAccountDialog } from './remove-account-dialog';

/**
 * One value instead of a flag for each dialog: two can never be open together, and the type makes
 * sure that switching and removing have an account to work on.
 */
type Open = { dialog: 'add' } | { dialog: 'switch' | 'remove'; account: SavedAccount };

/** Between the organizations and accounts that this device knows. */
export function AccountSwitcher() {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  // The menu finds the current row with `===`, so `currentAccount` must be the very object that
  // stands in `accounts`, or no row is marked.
  const { accounts, currentAccount, removeAccount } = useSavedAccounts();
  const [open, setOpen] = useState<Open | null>(null);
  const close = () => setOpen(null);

  // With `||`, an empty name gives way to the next one, as a missing name does. A saved account
  // with an empty `orgName` and the slug "sol" shows the organization's name if there is one, and
  // "sol" only without it.
  const label =
    currentAccount?.orgName ||
    currentOrganization?.name ||
    currentAccount?.slug ||
    currentOrganization?.slug ||
    translator('Home.noOrganizations');

  return (
    <>
      <DropdownMenu>
        <DropdownMenuTrigger asChild>
          <Button variant="ghost" className="min-w-0 shrink px-1 md:px-2">
            <Building2 className="text-muted-foreground" />
            <span className="max-w-60 truncate">{label}</span>
            <ChevronDown className="text-muted-foreground" />
          </Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent align="start" className="w-70">
          {accounts.length > 0 && (
            <>
              <DropdownMenuLabel>{translator('AccountSwitcher.accounts')}</DropdownMenuLabel>
              {accounts.map((account) => (
                <AccountRow
                  key={`${account.slug} ${account.email}`}
                  account={account}
                  isCurrent={account === currentAccount}
                  onChoose={() => setOpen({ dialog: 'switch', account })}
                  onRemove={() => setOpen({ dialog: 'remove', account })}
                />
              ))}
              <DropdownMenuSeparator />
            </>
          )}
          <DropdownMenuItem onSelect={() => setOpen({ dialog: 'add' })}>
            <Plus />
            {translator('AccountSwitcher.addAccount')}
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      {open?.dialog === 'add' && <AccountAuthModal onClose={close} />}
      {open?.dialog === 'switch' && <AccountAuthModal account={open.account} onClose={close} />}
      {open?.dialog === 'remove' && (
        <RemoveAccountDialog
          account={open.account}
          onClose={close}
          onRemove={() => {
            // Slug and email name an account together, as in the key of its row: one email may be
            // saved for several organizations.
            removeAccount(open.account.slug, open.account.email);
            close();
          }}
        />
      )}
    </>
  );
}
