import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { generateUuid } from '../../platform/uuid';
import { Button } from '../../ui/button';
import { Field } from '../../ui/field';
import { FormDialog } from '../../ui/form-dialog';
import { Input } from '../../ui/input';
import { Spinner } from '../../ui/spinner';
import { Textarea } from '../../ui/textarea';
import type { Provider } from '../products/product';
import { useSaveProvider } from './use-provider-writes';

const FIELDS = [
  { id: 'name', label: 'Providers.providerName', hint: 'Providers.providerNamePlaceholder' },
  { id: 'phone', label: 'Providers.phoneNumber', hint: 'Providers.phoneNumberPlaceholder' },
  { id: 'email', label: 'Global.email', hint: 'Providers.emailPlaceholder' },
  { id: 'bank', label: 'Global.bank', hint: 'Providers.bankPlaceholder' },
  {
    id: 'bankAccountNumber',
    label: 'Global.bankAccountNumber',
    hint: 'Providers.bankAccountPlaceholder',
  },
] as const;

/** As wide as their columns. */
const MAX_LENGTH = { name: 255, phone: 20, email: 255, bank: 100, bankAccountNumber: 50 };

const toForm = (provider?: Provider) => ({
  name: provider?.name ?? '',
  phone: provider?.phone ?? '',
  email: provider?.email ?? '',
  bank: provider?.bank ?? '',
  bankAccountNumber: provider?.bankAccountNumber ?? '',
  notes: provider?.notes ?? '',
});

type ProviderFormDialogProps = {
  /** None for a new one. */
  provider?: Provider;
  onClose: () => void;
};

export function ProviderFormDialog({ provider, onClose }: ProviderFormDialogProps) {
  const translator = useTranslator();
  const [id] = useState(() => provider?.id ?? generateUuid());
  const [form, setForm] = useState(() => toForm(provider));
  const { mutate: save, isPending } = useSaveProvider(provider);
  const change = (changed: Partial<typeof form>) => setForm((known) => ({ ...known, ...changed }));
  const canSave = form.name.trim() !== '' && !isPending;

  const submit = () => {
    if (!canSave) return;
    save(
      {
        id,
        name: form.name.trim(),
        phone: form.phone.trim(),
        email: form.email.trim(),
        bank: form.bank.trim(),
        bankAccountNumber: form.bankAccountNumber.trim(),
        notes: form.notes.trim(),
      },
      { onSuccess: onClose },
    );
  };

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={translator(provider ? 'Providers.editProvider' : 'Providers.addNewProvider')}
      description={translator(
        provider ? 'Providers.updateProviderDetails' : 'Providers.enterProviderDetails',
      )}
      onSubmit={submit}
      footer={
        <Button type="submit" className="w-full" disabled={!canSave}>
          {isPending && <Spinner />}
          {translator(provider ? 'Providers.updateProvider' : 'Providers.addProvider')}
        </Button>
      }
    >
      {FIELDS.map((field) => (
        <Field
          key={field.id}
          id={field.id}
          label={`${translator(field.label)}${field.id === 'name' ? ' *' : ''}`}
        >
          <Input
            id={field.id}
            type={field.id === 'email' ? 'email' : 'text'}
            inputMode={field.id === 'phone' ? 'tel' : undefined}
            placeholder={translator(field.hint)}
            maxLength={MAX_LENGTH[field.id]}
            autoComplete="off"
            value={form[field.id]}
            onChange={(event) => change({ [field.id]: event.target.value })}
          />
        </Field>
      ))}
      <Field id="notes" label={translator('Global.notes')}>
        <Textarea
          id="notes"
          rows={3}
          placeholder={translator('Providers.notesPlaceholder')}
          value={form.notes}
          onChange={(event) => change({ notes: event.target.value })}
        />
      </Field>
    </FormDialog>
  );
}
