import { EllipsisVertical } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import {
  afterMenu,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';

export type MenuAction = {
  label: string;
  onSelect: () => void;
  disabled?: boolean;
  isDestructive?: boolean;
};

type ActionMenuProps = {
  /** Whose actions they are, for those who don't see where the button stands. */
  name: string;
  /** Worked out when somebody looks. */
  getActions: () => MenuAction[];
};

/** Made once: React passes over what is the same as before, and a search changes many cards. */
const DOTS = <EllipsisVertical />;

/** What can be done with one of many. Until it is pressed it is a mere button: a page has dozens. */
export function ActionMenu({ name, getActions }: ActionMenuProps) {
  const translator = useTranslator();
  const [isOpen, setOpen] = useState<boolean>();
  const button = (
    <Button
      type="button"
      variant="ghost"
      size="icon"
      className="-my-1 -mr-2 size-9"
      aria-label={`${translator('Global.actions')}: ${name}`}
      aria-haspopup="menu"
      onClick={isOpen === undefined ? () => setOpen(true) : undefined}
    >
      {DOTS}
    </Button>
  );
  if (getActions().length === 0) return null;
  if (isOpen === undefined) return button;
  return (
    <DropdownMenu open={isOpen} onOpenChange={setOpen}>
      <DropdownMenuTrigger asChild>{button}</DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        {isOpen &&
          getActions().map(({ label, onSelect, disabled, isDestructive }) => (
            <DropdownMenuItem
              key={label}
              disabled={disabled}
              className={isDestructive ? 'text-destructive focus:text-destructive' : undefined}
              onSelect={afterMenu(onSelect)}
            >
              {label}
            </DropdownMenuItem>
          ))}
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
