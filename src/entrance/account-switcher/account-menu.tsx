/*
 * Shows the saved accounts in a dropdown and opens the dialog that fits the chosen entry: switch,
 * remove or add. The choice is held in one state value, so at most one dialog is up at a time. The
 * dialogs are rendered beside the dropdown, not inside its content, so they outlive the menu when
 * a choice closes it.
 */
import { Plus } from 'lucide-react';
import { type ReactElement, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { type SavedAccount, useSavedAccounts } from '../../session/saved-accounts';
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
 * The account exists only in the variants that need one, so checking the dialog name is enough for
 * the compiler to allow reading it.
 */
type Open = { dialog: 'add' } | { dialog: 'switch' | 'remove'; account: SavedAccount };

export function AccountMenu({ children: button }: { children: ReactElement }) {
  const translator = useTranslator();
  // The current row is found by identity, so currentAccount must be the very object from accounts;
  // an equal copy would mark no row.
  const { accounts, currentAccount, removeAccount } = useSavedAccounts();
  const [open, setOpen] = useState<Open | null>(null);
  const close = () => setOpen(null);

  return (
    <>
      <DropdownMenu defaultOpen>
        <DropdownMenuTrigger asChild>{button}</DropdownMenuTrigger>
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
            // Slug and email together name an account, as in the row keys: one email may appear
            // under two organizations.
            removeAccount(open.account.slug, open.account.email);
            close();
          }}
        />
      )}
    </>
  );
}
