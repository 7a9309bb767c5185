import { useTranslator } from '../../i18n/language-context';
import { ClientPicker } from '../../sales/customers/client-picker';
import { useClients } from '../../sales/customers/use-clients';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** Opens the tab for a saved customer, with the discount that they always get. */
export function ClientSearch() {
  const translator = useTranslator();
  const { clients } = useClients();
  const name = useTabsUIStore((state) => state.newCustomerName);
  const discount = useTabsUIStore((state) => state.newCustomerDiscount);
  if (clients.length === 0) return null;
  return (
    <ClientPicker
      clients={clients}
      // Another name, typed since, is another customer's.
      value={clients.find((client) => client.name === name && client.discount === discount)?.id}
      placeholder={translator('Tabs.searchClientPlaceholder')}
      showsDiscount
      onPick={(client) => {
        const { setNewCustomerName, setNewCustomerDiscount } = useTabsUIStore.getState();
        setNewCustomerName(client.name);
        setNewCustomerDiscount(client.discount);
      }}
    />
  );
}
