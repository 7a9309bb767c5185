import { useTranslator } from '../../i18n/language-context';
import { usePaymentMethods } from '../../tabs/payments/use-payment-methods';
import { Dialog, DialogContent, DialogDescription, DialogTitle } from '../../ui/dialog';
import { useSelectedTab } from '../workspace/selected-tab';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { PaymentForm } from './payment-form';

/** Takes the money for the selected tab and closes it. */
export function CloseTabDialog() {
  const translator = useTranslator();
  const tab = useSelectedTab();
  const isOpen = useTabsUIStore((state) => state.isCloseTabOpen);
  const setIsOpen = useTabsUIStore((state) => state.setIsCloseTabOpen);
  // Read before anybody pays: the connection may be gone by then.
  const { paymentMethods, isLoading } = usePaymentMethods();

  return (
    <Dialog open={isOpen && tab !== null} onOpenChange={setIsOpen}>
      <DialogContent
        // Always as high, so that the button to finish stays under the thumb.
        className="flex h-dvh max-w-4xl flex-col gap-0 p-0 md:h-[min(42rem,calc(100dvh-1.5rem))] md:portrait:h-[min(60rem,calc(100dvh-1.5rem))]"
        // The form says where the focus begins.
        onOpenAutoFocus={(event) => event.preventDefault()}
      >
        <header className="flex h-15 shrink-0 items-center border-b pr-16 pl-5">
          <DialogTitle className="truncate leading-normal">
            {translator('Tabs.closeTab')}{' '}
            <span className="font-normal text-muted-foreground">{tab?.customerName}</span>
          </DialogTitle>
          <DialogDescription className="sr-only">
            {translator('Tabs.selectPaymentMethod')}
          </DialogDescription>
        </header>
        {tab && !isLoading && (
          <PaymentForm key={tab.id} tab={tab} paymentMethods={paymentMethods} />
        )}
      </DialogContent>
    </Dialog>
  );
}
