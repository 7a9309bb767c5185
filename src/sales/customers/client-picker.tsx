import { useMemo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Combobox } from '../../ui/combobox';
import type { Client } from './client';

type ClientPickerProps = {
  clients: Client[];
  value: string | undefined;
  placeholder: string;
  onPick: (client: Client) => void;
  showsDiscount?: boolean;
};

/** Finds a saved customer by name or identification. */
export function ClientPicker({
  clients,
  value = '',
  placeholder,
  onPick,
  showsDiscount = false,
}: ClientPickerProps) {
  const translator = useTranslator();
  const options = useMemo(
    () =>
      clients.map(({ id, name, identification, discount }) => ({
        value: id,
        label: name,
        description: [identification ?? '', ...(showsDiscount ? [`${discount}%`] : [])].join(' · '),
      })),
    [clients, showsDiscount],
  );
  return (
    <Combobox
      aria-label={placeholder}
      options={options}
      value={value}
      placeholder={placeholder}
      searchPlaceholder={placeholder}
      emptyMessage={translator('Clients.noClientsFound')}
      onValueChange={(id) => {
        const client = clients.find((each) => each.id === id);
        if (client) onPick(client);
      }}
    />
  );
}
