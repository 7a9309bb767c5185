/*
 * Draws the buttons that move a dish or an order through its statuses: a wide one forward, looked
 * up by status, and a narrow one back where previousKitchenStatus finds an earlier step. They
 * write nothing themselves and only call onAdvance or onRevert. Both are locked while the parent
 * reports a write, and for a moment after the status changes.
 */
import { Check, Undo2 } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { previousKitchenStatus } from '../kitchen-status';
import type { KitchenItemStatus } from '../kitchen-ticket';

/**
 * Delivered has no entry to go on to, so no forward button is drawn for it.
 */
const FORWARD = {
  pending: { label: 'Kitchen.start', variant: 'default', Icon: undefined },
  preparing: { label: 'Kitchen.markReady', variant: 'ternary', Icon: Check },
  ready: { label: 'Kitchen.delivered', variant: 'secondary', Icon: Check },
  delivered: undefined,
} as const;

/**
 * Two cooks press "Mark ready" on two displays: the second one's finger would meet "Delivered", and nobody
 * would fetch the dish.
 */
const NOTICING_MS = 300;

/**
 * Settled starts out as the first status, so freshly mounted buttons work at once. When preparing
 * turns into ready, settled still says preparing in that same render, so the lock is on before the
 * new label can be pressed; the timer lifts it 300 ms later.
 */
function useHasSettled(status: KitchenItemStatus) {
  const [settled, setSettled] = useState(status);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(status), NOTICING_MS);
    // Another change within the wait drops the older timer, so the wait starts over from the
    // latest status.
    return () => clearTimeout(timer);
  }, [status]);
  return settled === status;
}

type KitchenStatusButtonsProps = {
  status: KitchenItemStatus;
  disabled: boolean;
  onAdvance: () => void;
  onRevert: () => void;
};

/** One step on, or one back when it was pressed by mistake. */
export function KitchenStatusButtons({
  status,
  disabled: isWriting,
  onAdvance,
  onRevert,
}: KitchenStatusButtonsProps) {
  const translator = useTranslator();
  const disabled = !useHasSettled(status) || isWriting;
  const forward = FORWARD[status];
  return (
    <div className="flex gap-2 p-3 pt-1 2xl:pt-3">
      {previousKitchenStatus(status) && (
        <Button
          variant="outline"
          className="h-14 w-16 p-0"
          disabled={disabled}
          aria-label={translator('Kitchen.goBack')}
          title={translator('Kitchen.goBack')}
          onClick={onRevert}
        >
          <Undo2 className="size-6!" />
        </Button>
      )}
      {forward && (
        <Button
          variant={forward.variant}
          className="h-14 min-w-0 grow text-xl"
          disabled={disabled}
          onClick={onAdvance}
        >
          {forward.Icon && <forward.Icon className="size-6!" />}
          {translator(forward.label)}
        </Button>
      )}
    </div>
  );
}
