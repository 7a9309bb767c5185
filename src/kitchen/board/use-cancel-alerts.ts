import { useState } from 'react';
import { playNewOrderChime } from '../new-order-chime';
import type { KitchenCancelAlert } from './cancel-alerts';

/** One cancellation after the other, each until somebody has seen it. */
export function useCancelAlerts() {
  const [alerts, setAlerts] = useState<KitchenCancelAlert[]>([]);
  return {
    currentAlert: alerts[0],
    addAlerts: (more: KitchenCancelAlert[]) => {
      if (more.length === 0) return;
      // A dish may be cancelled, and then go with its tab.
      setAlerts((queue) => [
        ...queue,
        ...more.filter(({ id }) => !queue.some((known) => known.id === id)),
      ]);
      playNewOrderChime();
    },
    dismissCurrentAlert: () => setAlerts((queue) => queue.slice(1)),
  };
}
