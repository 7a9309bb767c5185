import { memo, useCallback, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Badge } from '../../ui/badge';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { TakeawayBadge } from '../../ui/takeaway-badge';
import { getElapsedMinutesTone, useElapsedMinutes } from '../elapsed-minutes';
import { areAllKitchenItemsCancelled, isKitchenItemFullyCancelled } from '../kitchen-status';
import type { KitchenItemStatus, KitchenTicket } from '../kitchen-ticket';
import { orderNumber } from '../order-number';
import { groupByStatus, resolveGroupActionItems, type StatusGroup } from './group-actions';
import { KitchenStatusButtons } from './kitchen-status-buttons';
import { KitchenTicketItemRow } from './kitchen-ticket-item-row';
import type { TicketWrites } from './use-ticket-writes';

const FRAMES: Record<KitchenItemStatus, string> = {
  pending: 'border-input',
  preparing: 'border-primary bg-primary/8',
  ready: 'border-success bg-success/10',
  delivered: 'border-success bg-success/10',
};

type KitchenTicketCardProps = {
  ticket: KitchenTicket;
  writes: TicketWrites;
  isStatusPending: boolean;
};

/** One order. Its dishes move on together, or some ahead of the others. */
export const KitchenTicketCard = memo((props: KitchenTicketCardProps) => {
  const { ticket, writes, isStatusPending } = props;
  const translator = useTranslator();
  const [selectedIds, setSelectedIds] = useState<ReadonlySet<string>>(new Set());
  const groups = groupByStatus(ticket.items);
  const isWhole = groups.length === 1;
  const cancelled = ticket.items.filter(isKitchenItemFullyCancelled);

  const toggle = useCallback(
    (itemId: string) =>
      setSelectedIds((ids) => {
        const next = new Set(ids);
        if (!next.delete(itemId)) next.add(itemId);
        return next;
      }),
    [],
  );

  const move = ({ status, items }: StatusGroup, direction: 'advance' | 'revert') => {
    const ids = resolveGroupActionItems(items, selectedIds);
    setSelectedIds((selected) => new Set([...selected].filter((id) => !ids.includes(id))));
    if (isWhole && ids.length === items.length) writes[`${direction}Status`](ticket.id);
    else writes[`${direction}SelectedItems`](ticket.id, ids, status);
  };

  const buttonsOf = (group: StatusGroup) => (
    <KitchenStatusButtons
      status={group.status}
      disabled={isStatusPending}
      onAdvance={() => move(group, 'advance')}
      onRevert={() => move(group, 'revert')}
    />
  );

  return (
    <li
      className={cn(
        // What is out of sight waits until somebody scrolls there.
        '[contain-intrinsic-size:auto_20rem] [content-visibility:auto] flex flex-col gap-3 rounded-xl border-2 bg-card p-3',
        FRAMES[(isWhole && groups[0]?.status) || 'pending'],
      )}
    >
      <TicketHeader ticket={ticket} />
      {groups.map((group) => (
        <div
          // A whole order that moves on keeps its dishes on the screen.
          key={isWhole ? 'whole' : group.status}
          className={cn(
            'flex flex-col gap-3',
            isWhole ? 'grow' : ['rounded-lg border-2 p-2.5', FRAMES[group.status]],
          )}
        >
          <ul className="grid gap-3">
            {group.items.map((item) => (
              <KitchenTicketItemRow
                key={item.id}
                item={item}
                isChecked={selectedIds.has(item.id)}
                onToggle={toggle}
              />
            ))}
          </ul>
          {!isWhole && buttonsOf(group)}
        </div>
      ))}
      {cancelled.length > 0 && (
        <ul className="grid gap-2 text-muted-foreground">
          {cancelled.map((item) => (
            <KitchenTicketItemRow key={item.id} item={item} />
          ))}
        </ul>
      )}
      {isWhole && groups.map(buttonsOf)}
      {areAllKitchenItemsCancelled(ticket) && (
        <Button
          variant="destructive"
          className="h-14 text-xl"
          disabled={isStatusPending}
          onClick={() => writes.cancelTicket(ticket.id)}
        >
          {translator('Kitchen.delete')}
        </Button>
      )}
    </li>
  );
});

function TicketHeader({ ticket }: { ticket: KitchenTicket }) {
  const translator = useTranslator();
  return (
    <header className="border-b pb-2">
      <div className="flex items-start justify-between gap-2">
        <h2 className="wrap-anywhere line-clamp-2 min-w-0 font-bold text-2xl">
          {ticket.customerName}
        </h2>
        <TotalTime since={ticket.createdAt} />
      </div>
      <p className="mt-2 flex flex-wrap items-center gap-x-3 gap-y-1 text-muted-foreground">
        <span>
          {translator('Kitchen.order')}: #{orderNumber(ticket.tabId)}
        </span>
        {ticket.serverName && (
          <span>
            {translator('Kitchen.server')}: {ticket.serverName}
          </span>
        )}
        {ticket.isTakeaway && <TakeawayBadge className="text-base" />}
      </p>
    </header>
  );
}

/** Counts by itself, so that the ticket around it is not drawn again. */
const TotalTime = memo(({ since }: { since: Date }) => {
  const translator = useTranslator();
  const minutes = useElapsedMinutes(since);
  return (
    <Badge
      title={translator('Kitchen.totalTime')}
      className={cn('shrink-0 text-xl', getElapsedMinutesTone(minutes))}
    >
      <span className="sr-only">{translator('Kitchen.totalTime')}: </span>
      {translator('Kitchen.elapsedMinutes', { minutes: String(minutes) })}
    </Badge>
  );
});
