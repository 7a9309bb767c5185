/*
 * Shows one cancellation as a modal: order number, customer, and how many units of which dish are
 * off. It holds no state of its own. It is open for as long as it is mounted, and its button only
 * calls onAccept, so the parent closes it by no longer rendering it.
 */
import { useTranslator } from '../../i18n/language-context';
import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
} from '../../ui/alert-dialog';
import type { KitchenCancelAlert } from './cancel-alerts';

type CancelledItemDialogProps = { alert: KitchenCancelAlert; onAccept: () => void };

/** Nobody should go on cooking what nobody wants: it stays until somebody has read it. */
export function CancelledItemDialog({ alert, onAccept }: CancelledItemDialogProps) {
  const translator = useTranslator();
  // customerName may be an empty string. The && below then yields that string, which shows
  // nothing, so the separating dot disappears along with the name.
  const { productName, cancelledDelta, orderNumber, customerName } = alert;
  return (
    <AlertDialog open>
      <AlertDialogContent className="text-xl">
        <AlertDialogHeader>
          <AlertDialogTitle className="text-2xl">
            {translator('Kitchen.itemCancelledTitle')}
          </AlertDialogTitle>
          <p>
            {translator('Kitchen.order')}: #{orderNumber}
            {customerName && ` · ${customerName}`}
          </p>
          <AlertDialogDescription className="font-semibold text-2xl text-destructive">
            {translator('Kitchen.itemCancelledDescription', {
              quantity: String(cancelledDelta),
              productName,
            })}
          </AlertDialogDescription>
        </AlertDialogHeader>
        <AlertDialogFooter>
          <AlertDialogAction className="h-14 text-xl" onClick={onAccept}>
            {translator('Global.accept')}
          </AlertDialogAction>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}
