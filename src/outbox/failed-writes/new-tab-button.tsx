/*
 * Moves a refused order to a new tab, taking name, table and server from the order itself.
 */
import { useTranslator } from '../../i18n/language-context';
import { useAuth } from '../../session/use-auth';
import { Button } from '../../ui/button';
import { notify } from '../../ui/notify';
import { type FailedOrder, orderOnNewTab } from '../unsent-writes';

/** The way out for an order whose tab is gone. */
export function NewTabButton({ order }: { order: FailedOrder }) {
  const translator = useTranslator();
  const { user } = useAuth();
  if (!user) return null;
  // Without these details the table and server stay undefined, and the name is the translated one
  // for an unnamed tab.
  const {
    customerName = translator('Offline.unnamedTab'),
    tableId,
    serverName,
  } = order.variables.dispatchReprint ?? {};
  const open = () => {
    // Not awaited, so the notice appears before the backend has answered.
    void orderOnNewTab(order, { customerName, tableId, serverName, userId: user.id });
    notify.success(translator('Offline.onNewTab', { name: customerName }));
  };
  return <Button onClick={open}>{translator('Offline.orderOnNewTab')}</Button>;
}
