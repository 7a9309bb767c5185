/*
 * Draws one saved account as a menu entry, with a second entry beside it for removal. The current
 * account is highlighted and gets neither action.
 */
import { X } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import type { SavedAccount } from '../../session/saved-accounts';
import { cn } from '../../ui/cn';
import { DropdownMenuItem } from '../../ui/dropdown-menu';

type AccountRowProps = {
  account: SavedAccount;
  isCurrent: boolean;
  /**
   * Not called for the current account, whose entry has no select handler.
   */
  onChoose: () => void;
  /**
   * Only asks for removal; the menu answers by opening a confirmation. The current account has no
   * such entry, so it can't be removed from this list.
   */
  onRemove: () => void;
};

/** Two entries side by side, so that the arrow keys reach the small one too. */
export function AccountRow({ account, isCurrent, onChoose, onRemove }: AccountRowProps) {
  const translator = useTranslator();
  return (
    <div className={cn('flex items-center rounded-sm', isCurrent && 'bg-accent')}>
      <DropdownMenuItem
        className="min-w-0 grow justify-between"
        onSelect={isCurrent ? undefined : onChoose}
      >
        <span className="grid min-w-0">
          <span className="truncate font-medium">{account.orgName}</span>
          <span className="truncate text-muted-foreground text-xs">{account.email}</span>
        </span>
        {isCurrent && <span aria-hidden className="size-2 shrink-0 rounded-full bg-primary" />}
      </DropdownMenuItem>
      {!isCurrent && (
        <DropdownMenuItem
          aria-label={`${translator('AccountSwitcher.removeAccount')}: ${account.orgName}`}
          className="size-11 shrink-0 justify-center text-muted-foreground"
          onSelect={onRemove}
        >
          <X />
        </DropdownMenuItem>
      )}
    </div>
  );
}
