/*
 * A select and one button that together correct a payment method. The component keeps no state:
 * the parent decides whether it is being edited, holds the chosen value and receives each step
 * through the callbacks, first onEdit, then onChange, then onSave.
 */
import { Check, Pencil } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import type { PaymentMethod } from '../../tabs/payments/payment-method';
import { Button } from '../../ui/button';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '../../ui/select';

type PaymentMethodEditorProps = {
  value: string;
  /**
   * Must contain the method whose id is the current value, because the names come from this list
   * alone.
   */
  paymentMethods: Pick<PaymentMethod, 'id' | 'name'>[];
  isEditing: boolean;
  isLoading: boolean;
  isUpdating: boolean;
  onEdit: () => void;
  /**
   * Reports a choice without storing it; the select shows it once the parent passes it back as
   * value.
   */
  onChange: (methodId: string) => void;
  onSave: () => void;
};

export function PaymentMethodEditor({
  value,
  paymentMethods,
  isEditing,
  isLoading,
  isUpdating,
  onEdit,
  onChange,
  onSave,
}: PaymentMethodEditorProps) {
  const translator = useTranslator();
  // The same button edits and saves, so label, icon and handler all have to switch on isEditing
  // together.
  const label = translator(isEditing ? 'Sales.save' : 'Sales.edit');
  return (
    <div className="flex min-w-0 flex-1 gap-2">
      <Select
        value={value}
        onValueChange={onChange}
        disabled={!isEditing || isLoading || isUpdating}
      >
        <SelectTrigger aria-label={translator('Global.paymentMethod')} className="min-w-0">
          <SelectValue placeholder={translator('Sales.selectPaymentMethod')} />
        </SelectTrigger>
        <SelectContent>
          {paymentMethods.map(({ id, name }) => (
            <SelectItem key={id} value={id}>
              {name}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
      <Button
        variant="outline"
        size="icon"
        className="shrink-0"
        aria-label={label}
        title={label}
        disabled={isUpdating}
        onClick={isEditing ? onSave : onEdit}
      >
        {isEditing ? <Check /> : <Pencil />}
      </Button>
    </div>
  );
}
