import { useMemo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useClients } from '../../sales/customers/use-clients';
import { Combobox } from '../../ui/combobox';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** Opens the tab for a saved customer, with the discount that they always get. */
export function ClientSearch() {
  const translator = useTranslator();
  const { clients } = useClients();
  const name = useTabsUIStore((state) => state.newCustomerName);
  const options = useMemo(
    () =>
      clients.map(({ id, name: label, identification, discount }) => ({
        value: id,
        label,
        description: `${identification ?? ''} · ${discount}%`,
      })),
    [clients],
  );
  if (clients.length === 0) return null;

  const placeholder = translator('Tabs.searchClientPlaceholder');
  return (
    <Combobox
      aria-label={placeholder}
      options={options}
      // Another name, typed since, is another customer's.
      value={clients.find((client) => client.name === name)?.id ?? ''}
      placeholder={placeholder}
      searchPlaceholder={placeholder}
      emptyMessage={translator('Clients.noClientsFound')}
      onValueChange={(id) => {
        const client = clients.find((each) => each.id === id);
        if (!client) return;
        const { setNewCustomerName, setNewCustomerDiscount } = useTabsUIStore.getState();
        setNewCustomerName(client.name);
        setNewCustomerDiscount(client.discount);
      }}
    />
  );
}
