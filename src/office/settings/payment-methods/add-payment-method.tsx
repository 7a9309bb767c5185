import { Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import {
  DEFAULT_PAYMENT_ICON,
  PAYMENT_ICON_OPTIONS,
} from '../../../tabs/payments/payment-icon-options';
import { PaymentMethodIcon } from '../../../tabs/payments/payment-method-icon';
import { usePaymentMethods } from '../../../tabs/payments/use-payment-methods';
import { Button } from '../../../ui/button';
import { Field } from '../../../ui/field';
import { FormDialog } from '../../../ui/form-dialog';
import { Input } from '../../../ui/input';
import { Label } from '../../../ui/label';
import { ToggleGroup, ToggleGroupItem } from '../../../ui/toggle-group';

export function AddPaymentMethod() {
  const translator = useTranslator();
  const { createPaymentMethod } = usePaymentMethods();
  const [isOpen, setIsOpen] = useState(false);
  const [name, setName] = useState('');
  const [icon, setIcon] = useState(DEFAULT_PAYMENT_ICON);

  const add = () => {
    if (!name.trim()) return;
    createPaymentMethod({ name, icon, isActive: true });
    setName('');
    setIcon(DEFAULT_PAYMENT_ICON);
    setIsOpen(false);
  };
  return (
    <>
      <Button onClick={() => setIsOpen(true)}>
        <Plus />
        {translator('Settings.addPaymentMethod')}
      </Button>
      <FormDialog
        open={isOpen}
        onOpenChange={setIsOpen}
        title={translator('Settings.addPaymentMethod')}
        description={translator('Settings.addPaymentMethodDesc')}
        onSubmit={add}
        footer={
          <Button type="submit" className="grow">
            {translator('Settings.addPaymentMethod')}
          </Button>
        }
      >
        <Field id="payment-method-name" label={translator('Settings.paymentMethodName')}>
          <Input
            id="payment-method-name"
            maxLength={100}
            placeholder={translator('Settings.paymentMethodNamePlaceholder')}
            value={name}
            onChange={(event) => setName(event.target.value)}
          />
        </Field>
        <div className="grid gap-2">
          <Label id="payment-method-icon">{translator('Settings.icon')}</Label>
          <ToggleGroup
            type="single"
            variant="outline"
            className="flex-wrap justify-start"
            aria-labelledby="payment-method-icon"
            value={icon}
            onValueChange={(chosen) => chosen && setIcon(chosen)}
          >
            {PAYMENT_ICON_OPTIONS.map(({ key, label }) => (
              <ToggleGroupItem
                key={key}
                value={key}
                aria-label={translator(label)}
                className="size-11 px-0"
              >
                <PaymentMethodIcon icon={key} />
              </ToggleGroupItem>
            ))}
          </ToggleGroup>
        </div>
      </FormDialog>
    </>
  );
}
