import { ShoppingBag } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { CountBadge } from '../../ui/count-badge';
import { lazyPart } from '../../ui/lazy-page';
import { NEW_EXTERNAL_ORDER, useExternalOrders } from './use-external-orders';

const ExternalOrdersModal = lazyPart(
  'ExternalOrdersModal',
  () => import('./external-orders-modal'),
);

/** How many orders from outside wait to be accepted. A new one opens the list by itself. */
export function ExternalOrdersButton() {
  const translator = useTranslator();
  const [isOpen, setIsOpen] = useState(false);
  const [isAskedFor, setIsAskedFor] = useState(false);
  const [wasOpened, setWasOpened] = useState(false);
  if (isOpen && !wasOpened) setWasOpened(true);

  // Listens before the orders are looked at: those the device remembers are announced at once.
  useEffect(() => {
    const open = () => {
      setIsAskedFor(false);
      setIsOpen(true);
    };
    window.addEventListener(NEW_EXTERNAL_ORDER, open);
    return () => window.removeEventListener(NEW_EXTERNAL_ORDER, open);
  }, []);
  const { pendingOrders, activeOrders, refreshOrders } = useExternalOrders();

  return (
    <>
      <Button
        variant="outline"
        size="icon"
        aria-label={translator('ExternalOrders.title')}
        onClick={() => {
          void refreshOrders();
          setIsAskedFor(true);
          setIsOpen(true);
        }}
      >
        <ShoppingBag />
        <CountBadge count={pendingOrders.length} />
      </Button>
      {wasOpened && (
        <ExternalOrdersModal
          isOpen={isOpen}
          isAskedFor={isAskedFor}
          onClose={() => setIsOpen(false)}
          pendingOrders={pendingOrders}
          activeOrders={activeOrders}
        />
      )}
    </>
  );
}
