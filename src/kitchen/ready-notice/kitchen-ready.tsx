import { ChefHat } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { CountBadge } from '../../ui/count-badge';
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
        <CountBadge count={count} />
      </Button>
    </MenuOnPress>
  );
}
