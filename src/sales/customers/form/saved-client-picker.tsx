import { useMemo, useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Combobox } from '../../../ui/combobox';
import type { Client } from '../client';

type SavedClientPickerProps = { clients: Client[]; onPick: (client: Client) => void };

/** Fills in a customer who was here before. */
export function SavedClientPicker({ clients, onPick }: SavedClientPickerProps) {
  const translator = useTranslator();
  const [pickedId, setPickedId] = useState('');
  const options = useMemo(
    () =>
      clients.map(({ id, name, identification }) => ({
        value: id,
        label: name,
        description: identification ?? undefined,
      })),
    [clients],
  );
  const placeholder = translator('Invoices.invoiceSearchClientPlaceholder');
  return (
    <div className="md:col-span-full">
      <Combobox
        aria-label={placeholder}
        options={options}
        value={pickedId}
        placeholder={placeholder}
        searchPlaceholder={placeholder}
        emptyMessage={translator('Clients.noClientsFound')}
        onValueChange={(id) => {
          const client = clients.find((each) => each.id === id);
          if (!client) return;
          setPickedId(id);
          onPick(client);
        }}
      />
    </div>
  );
}
