/*
 * Asks whom a new tab is for, by a typed name or a saved customer. The name, the discount and
 * whether the dialog is open live in the tabs UI store, which is how a pick in ClientSearch fills
 * the field here. Enter and the button both call onCreateTab, which is handed nothing, so whoever
 * supplies it has to get the name and discount for itself.
 */
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { onEnter } from '../../ui/on-enter';
import { isNonBlankName, LONGEST_TAB_NAME } from '../workspace/tab-names';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { ClientSearch } from './client-search';

export function NewTabDialog({ onCreateTab }: { onCreateTab: () => void }) {
  const translator = useTranslator();
  const isOpen = useTabsUIStore((state) => state.isNewTabOpen);
  const setIsOpen = useTabsUIStore((state) => state.setIsNewTabOpen);
  const name = useTabsUIStore((state) => state.newCustomerName);
  const setName = useTabsUIStore((state) => state.setNewCustomerName);
  const discount = useTabsUIStore((state) => state.newCustomerDiscount);
  const setDiscount = useTabsUIStore((state) => state.setNewCustomerDiscount);
  // Runs when the dialog itself reports a change, as on Escape. Code that sets isNewTabOpen in the
  // store goes past it, and past its reset of the discount.
  const changeOpen = (open: boolean) => {
    setIsOpen(open);
    // The name stays for another try; the discount is for whoever is chosen then.
    if (!open) setDiscount(0);
  };
  return (
    <Dialog open={isOpen} onOpenChange={changeOpen}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{translator('Tabs.createNewTab')}</DialogTitle>
          <DialogDescription>{translator('Tabs.enterCustomerName')}</DialogDescription>
        </DialogHeader>
        <ClientSearch />
        <Field id="customerName" label={translator('Global.customerName')}>
          <Input
            id="customerName"
            maxLength={LONGEST_TAB_NAME}
            autoFocus
            autoComplete="off"
            placeholder={translator('Global.enterCustomerName')}
            value={name}
            onKeyDown={onEnter(onCreateTab)}
            onChange={(event) => {
              // Any edit counts: after picking a customer with 10%, adding a letter and deleting
              // it again leaves the same name but a discount of 0, and ClientSearch no longer
              // shows that customer as chosen.
              setName(event.target.value);
              // It was the saved customer's.
              setDiscount(0);
            }}
          />
          {discount > 0 && (
            <p className="text-muted-foreground text-sm">
              {translator('Tabs.clientDiscountApplied', { discount: String(discount) })}
            </p>
          )}
        </Field>
        <Button className="h-12" disabled={!isNonBlankName(name)} onClick={onCreateTab}>
          {translator('Tabs.createTab')}
        </Button>
      </DialogContent>
    </Dialog>
  );
}
