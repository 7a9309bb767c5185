import { useState } from 'react';
import type { KitchenCancelAlert } from './cancel-alerts';

/** One cancellation after the other, each until somebody has seen it. */
export function useCancelAlerts() {
  const [alerts, setAlerts] = useState<KitchenCancelAlert[]>([]);
  return {
    currentAlert: alerts[0],
    addAlert: (alert: KitchenCancelAlert) => setAlerts((queue) => [...queue, alert]),
    dismissCurrentAlert: () => setAlerts((queue) => queue.slice(1)),
  };
}
