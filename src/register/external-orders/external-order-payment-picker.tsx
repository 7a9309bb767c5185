import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { formatCurrency } from '../../session/currency';
import { useOrganizationContext } from '../../session/organization-context';
import { useCurrency } from '../../session/use-organization';
import { isDollarPaymentMethod, localToDollars, paymentRateOf } from '../../tabs/payments/payments';
import { usePaymentMethods } from '../../tabs/payments/use-payment-methods';
import { Button } from '../../ui/button';
import { Dialog, DialogContent, DialogHeader, DialogTitle } from '../../ui/dialog';
import { MethodTiles } from '../close-tab/method-tiles';

type PickerProps = {
  total: number;
  onSelect: (paymentMethodId: string, askedTotal: number) => void;
  onClose: () => void;
};

/** How a guest pays who ordered elsewhere and pays here. */
export function ExternalOrderPaymentPicker({ total, onSelect, onClose }: PickerProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const rate = paymentRateOf(useOrganizationContext().currentOrganization);
  const { paymentMethods } = usePaymentMethods();
  /** The guest has heard it, whatever another register does to the order meanwhile. */
  const [askedTotal] = useState(total);
  const [chosenId, setChosenId] = useState<string>();
  const methods = paymentMethods.filter(({ isActive }) => isActive);
  const chosen = methods.find(({ id }) => id === chosenId);
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent aria-describedby={undefined}>
        <DialogHeader className="pr-12">
          <DialogTitle className="leading-9">
            {translator('ExternalOrders.paymentMethod')}
          </DialogTitle>
        </DialogHeader>
        <p className="font-semibold text-lg">
          {translator('Global.total')}: {formatAmount(askedTotal)}
          {isDollarPaymentMethod(chosen) && rate > 0 && (
            <span className="block font-normal text-base text-muted-foreground">
              ≈ {formatCurrency(localToDollars(askedTotal, rate), 'USD')}
            </span>
          )}
        </p>
        <MethodTiles
          label={translator('ExternalOrders.paymentMethod')}
          methods={methods}
          chosenId={chosenId}
          onChoose={({ id }) => setChosenId(id)}
        />
        <Button
          variant="ternary"
          className="h-14 text-base"
          disabled={!chosen}
          onClick={() => chosen && onSelect(chosen.id, askedTotal)}
        >
          {translator('ExternalOrders.confirmComplete')}
        </Button>
      </DialogContent>
    </Dialog>
  );
}
