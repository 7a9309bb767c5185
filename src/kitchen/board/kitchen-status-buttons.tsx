import { Undo2 } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { previousKitchenStatus } from '../kitchen-status';
import type { KitchenItemStatus } from '../kitchen-ticket';

const FORWARD = {
  pending: { label: 'Kitchen.start', variant: 'default' },
  preparing: { label: 'Kitchen.markReady', variant: 'ternary' },
  ready: { label: 'Kitchen.delivered', variant: 'outline' },
  delivered: undefined,
} as const;

type KitchenStatusButtonsProps = {
  status: KitchenItemStatus;
  disabled: boolean;
  onAdvance: () => void;
  onRevert: () => void;
};

/** One step on, or one back when it was pressed by mistake. */
export function KitchenStatusButtons({
  status,
  disabled,
  onAdvance,
  onRevert,
}: KitchenStatusButtonsProps) {
  const translator = useTranslator();
  const forward = FORWARD[status];
  return (
    <div className="flex gap-2">
      {previousKitchenStatus(status) && (
        <Button
          variant="outline"
          className="size-14 p-0"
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
          data-status={status}
          variant={forward.variant}
          className="h-14 grow text-xl data-[status=ready]:bg-card"
          disabled={disabled}
          onClick={onAdvance}
        >
          {translator(forward.label)}
        </Button>
      )}
    </div>
  );
}
