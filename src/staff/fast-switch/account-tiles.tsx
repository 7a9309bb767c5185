/*
 * Draws the accounts of a shared device as a grid of tiles. Pressing a tile reports its account as
 * chosen, while the menu in the corner reports the same account for attendance. No state is kept
 * here; what happens next is up to the caller.
 */
import { Clock, EllipsisVertical } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import type { Account } from './account';

/** Told apart at a glance: who needs a password, and who a PIN. */
const DISCS = {
  member: 'bg-primary text-primary-foreground',
  simple: 'bg-success text-success-foreground',
};

type AccountTilesProps = {
  accounts: Account[];
  /**
   * Both callbacks get the whole account, so the caller still has its kind, name and person at
   * hand.
   */
  onChoose: (account: Account) => void;
  onMarkAttendance: (account: Account) => void;
};

/**
 * The menu sits beside the tile's button and not inside it: buttons must not be nested, and a
 * press on the menu would also choose the account. An empty name leaves the disc blank, as
 * `charAt(0)` then gives an empty string.
 */
export const AccountTiles = ({ accounts, onChoose, onMarkAttendance }: AccountTilesProps) => (
  <ul className="grid w-full grid-cols-2 justify-center gap-3 sm:grid-cols-[repeat(auto-fit,10.5rem)]">
    {accounts.map((account) => (
      <li key={account.id} className="relative">
        <button
          type="button"
          onClick={() => onChoose(account)}
          className="flex aspect-square w-full select-none flex-col items-center justify-center gap-3 rounded-xl border bg-card p-3 shadow-sm hover:bg-accent motion-safe:active:scale-97"
        >
          <span
            aria-hidden
            className={cn(
              'grid size-16 place-items-center rounded-full font-semibold text-2xl',
              DISCS[account.kind],
            )}
          >
            {account.name.charAt(0).toUpperCase()}
          </span>
          <span className="line-clamp-2 max-w-full break-words font-medium">{account.name}</span>
        </button>
        <TileMenu onMarkAttendance={() => onMarkAttendance(account)} />
      </li>
    ))}
  </ul>
);

/**
 * Knows no account, because the callback already carries it. `asChild` makes the `Button` itself
 * the trigger instead of wrapping it in a second one.
 */
function TileMenu({ onMarkAttendance }: { onMarkAttendance: () => void }) {
  const translator = useTranslator();
  return (
    <DropdownMenu>
      <DropdownMenuTrigger asChild>
        <Button
          type="button"
          variant="ghost"
          size="icon"
          className="absolute top-1 right-1 text-muted-foreground"
          aria-label={translator('FastSwitch.markAttendance')}
        >
          <EllipsisVertical />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        <DropdownMenuItem onSelect={onMarkAttendance}>
          <Clock />
          {translator('FastSwitch.markAttendance')}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
