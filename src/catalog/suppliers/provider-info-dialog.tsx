import { Truck } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { DataModal } from '../../ui/data-modal';
import type { Provider } from '../products/product';

type ProviderInfoDialogProps = { provider: Provider; onClose: () => void };

/** Everything about a provider, and how to reach them. */
export function ProviderInfoDialog({ provider, onClose }: ProviderInfoDialogProps) {
  const translator = useTranslator();
  const notSet = translator('Providers.notSet');
  const { name, phone, email, bankAccountNumber, bank, notes } = provider;
  return (
    <DataModal
      isOpen
      onClose={onClose}
      title={name}
      icon={<Truck className="size-5 text-muted-foreground" />}
      maxWidth="max-w-md"
      fields={[
        {
          fieldKey: 'phone',
          label: translator('Global.phoneNumber'),
          value: phone || notSet,
          type: 'phone',
          hasActions: Boolean(phone),
        },
        {
          fieldKey: 'email',
          label: translator('Global.email'),
          value: email || notSet,
          type: 'email',
          hasActions: Boolean(email),
        },
        {
          fieldKey: 'bankAccountNumber',
          label: translator('Global.bankAccountNumber'),
          value: bankAccountNumber || notSet,
          type: 'bankAccount',
          hasActions: Boolean(bankAccountNumber),
        },
        {
          fieldKey: 'bank',
          label: translator('Global.bank'),
          value: bank || notSet,
        },
        {
          fieldKey: 'notes',
          label: translator('Global.notes'),
          value: notes || translator('Providers.noNotes'),
        },
      ]}
    />
  );
}
