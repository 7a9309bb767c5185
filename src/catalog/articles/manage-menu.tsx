import { ChevronDown, Plus } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import {
  afterMenu,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import type { MenuAction } from './action-menu';

/** What can be added to a page, or arranged for all of it. */
export function ManageMenu({ actions }: { actions: readonly MenuAction[] }) {
  const translator = useTranslator();
  return (
    <DropdownMenu>
      <DropdownMenuTrigger asChild>
        <Button>
          <Plus />
          {translator('Products.administrar')}
          <ChevronDown />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" className="min-w-(--radix-dropdown-menu-trigger-width)">
        {actions.map(({ label, onSelect }) => (
          <DropdownMenuItem key={label} onSelect={afterMenu(onSelect)}>
            {label}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
