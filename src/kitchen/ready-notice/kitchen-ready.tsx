import { ChefHat } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { lazyPage } from '../../ui/lazy-page';
import { MenuOnPress } from '../../ui/menu-on-press';
import { useKitchenReadyTickets } from './use-kitchen-ready-tickets';

const KitchenReadyPopover = lazyPage(
  'KitchenReadyPopover',
  () => import('./kitchen-ready-popover'),
);

/** How many orders wait to be served; pressed, it says which. */
export function KitchenReady() {
  const translator = useTranslator();
  const { length: count } = useKitchenReadyTickets();
  return (
    <MenuOnPress menu={KitchenReadyPopover}>
      <Button variant="outline" size="icon" aria-label={translator('Kitchen.readyOrders')}>
        <ChefHat />
        {count > 0 && (
          <span className="absolute -top-1.5 -right-1.5 grid h-5 min-w-5 place-items-center rounded-full bg-destructive px-1 text-destructive-foreground text-xs">
            {count}
          </span>
        )}
      </Button>
    </MenuOnPress>
  );
}
