/*
 * Draws one ticket as a card: its active dishes grouped by status, the fully cancelled ones below
 * them. With a single group the card is whole and has one set of buttons at its foot; with
 * several, each group gets a frame and buttons of its own. A press goes through move, which
 * combines the group with the local selection and calls one of the functions in writes. The ticket
 * is not changed here; its new state comes back through the props.
 */
import { memo, useCallback, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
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

/**
 * Used for the card's own border and, when the card is split, for the border of each group inside
 * it.
 */
const FRAMES: Record<KitchenItemStatus, string> = {
  pending: 'border-input',
  preparing: 'border-primary',
  ready: 'border-success',
  delivered: 'border-success',
};

const HEADERS: Record<KitchenItemStatus, string> = {
  pending: 'bg-muted',
  preparing: 'bg-primary/12',
  ready: 'bg-success/15',
  delivered: 'bg-success/15',
};

type KitchenTicketCardProps = {
  ticket: KitchenTicket;
  writes: TicketWrites;
  /**
   * Says that a write for this ticket is under way, not that its status is 'pending'. It locks the
   * buttons of all groups, as they share the ticket.
   */
  isStatusPending: boolean;
};

/** One order. Its dishes move on together, or some ahead of the others. */
export const KitchenTicketCard = memo((props: KitchenTicketCardProps) => {
  const { ticket, writes, isStatusPending } = props;
  const translator = useTranslator();
  // Ticks from all groups of this card. An id may stay here after its dish was cancelled or has
  // left the ticket, so the set is not a list of what to move: it has to be matched against the
  // dishes of a group first, as move does.
  const [selectedIds, setSelectedIds] = useState<ReadonlySet<string>>(new Set());
  const groups = groupByStatus(ticket.items);
  const isWhole = groups.length === 1;
  const cancelled = ticket.items.filter(isKitchenItemFullyCancelled);

  // The updater form reads the latest ids, so no dependencies are needed. The function stays the
  // same between renders, which the memoized checkbox of each row relies on.
  const toggle = useCallback(
    (itemId: string) =>
      setSelectedIds((ids) => {
        const next = new Set(ids);
        // Set.delete returns false when the id was not there, so this one line takes a tick away
        // or, failing that, sets it.
        if (!next.delete(itemId)) next.add(itemId);
        return next;
      }),
    [],
  );

  const move = ({ status, items }: StatusGroup, direction: 'advance' | 'revert') => {
    const ids = resolveGroupActionItems(items, selectedIds);
    // Only the dishes that move lose their tick; ticks in other groups wait for their own buttons.
    // If a moved dish kept its tick, it would arrive ticked in the next group and narrow the next
    // press to itself.
    setSelectedIds((selected) => new Set([...selected].filter((id) => !ids.includes(id))));
    // The ticket-wide function is right only when one group holds all active dishes and all of
    // them move. Otherwise the dishes are named, together with the status shown here: with soup
    // ticked out of pending soup and rice, advancing calls advanceSelectedItems(ticket.id,
    // ['soup'], 'pending').
    if (isWhole && ids.length === items.length) writes[`${direction}Status`](ticket.id);
    else writes[`${direction}SelectedItems`](ticket.id, ids, status);
  };

  // A plain function that returns an element, not a component. Declared as a component in here, it
  // would be a new type on each render; React would mount the buttons afresh, and their wait after
  // a status change would be lost.
  const buttonsOf = (group: StatusGroup) => (
    <KitchenStatusButtons
      status={group.status}
      disabled={isStatusPending}
      onAdvance={() => move(group, 'advance')}
      onRevert={() => move(group, 'revert')}
    />
  );

  // A split card looks like a pending one, whatever its groups are. So does a card without active
  // dishes, where groups is empty and isWhole is false.
  const status = (isWhole && groups[0]?.status) || 'pending';
  return (
    <li
      className={cn(
        // What is out of sight waits until somebody scrolls there.
        '[contain-intrinsic-size:auto_20rem] [content-visibility:auto] flex min-w-0 flex-col rounded-xl border-2 bg-card',
        FRAMES[status],
      )}
    >
      <TicketHeader ticket={ticket} className={HEADERS[status]} />
      <div className={cn('flex grow flex-col', groups.length > 1 && 'pb-3')}>
        {groups.map((group) => (
          <div
            // A whole order that moves on keeps its dishes on the screen.
            key={isWhole ? 'whole' : group.status}
            className={cn(!isWhole && ['mx-3 mt-3 rounded-lg border-2', FRAMES[group.status]])}
          >
            <ul className="divide-y">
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
          <ul className="divide-y border-t text-muted-foreground">
            {cancelled.map((item) => (
              <KitchenTicketItemRow key={item.id} item={item} />
            ))}
          </ul>
        )}
        {/*
          The buttons of a row are level, however long its orders are. Beside one that is longer than the
          screen they follow the screen's edge within this room, and never cover a dish.
        */}
        <div className="flex grow items-end">
          <div className="sticky bottom-0 flex grow flex-col">
            {isWhole && groups.map(buttonsOf)}
            {areAllKitchenItemsCancelled(ticket) && (
              <Button
                variant="destructive"
                className="m-3 h-14 text-xl"
                disabled={isStatusPending}
                onClick={() => writes.cancelTicket(ticket.id)}
              >
                {translator('Kitchen.delete')}
              </Button>
            )}
          </div>
        </div>
      </div>
    </li>
  );
});

function TicketHeader({ ticket, className }: { ticket: KitchenTicket; className: string }) {
  const translator = useTranslator();
  return (
    <header
      className={cn(
        'flex items-center justify-between gap-3 rounded-t-[10px] px-4 py-1.5 2xl:py-2',
        className,
      )}
    >
      <div className="min-w-0">
        <h2 className="wrap-anywhere line-clamp-3 font-bold text-2xl leading-tight 2xl:text-3xl">
          {ticket.customerName}
        </h2>
        <p className="mt-0.5 flex flex-wrap items-center gap-x-3 gap-y-1 text-muted-foreground">
          <span className="font-semibold text-foreground">
            {translator('Kitchen.order')}: #{orderNumber(ticket.tabId)}
          </span>
          {ticket.isTakeaway && <TakeawayBadge className="text-base" />}
          {ticket.serverName && (
            <span>
              {translator('Kitchen.server')}: {ticket.serverName}
            </span>
          )}
        </p>
      </div>
      <TotalTime since={ticket.createdAt} />
    </header>
  );
}

/** Counts by itself, so that the ticket around it is not drawn again. */
const TotalTime = memo(({ since }: { since: Date }) => {
  const translator = useTranslator();
  // One count feeds both the colour and the text, so the two can't disagree.
  const minutes = useElapsedMinutes(since);
  return (
    <div
      className={cn(
        'shrink-0 whitespace-nowrap rounded-lg px-3 py-1 text-center leading-tight',
        getElapsedMinutesTone(minutes),
      )}
    >
      <span className="block text-xs">{translator('Kitchen.totalTime')}: </span>
      <span className="font-bold text-2xl leading-tight 2xl:text-3xl">
        {translator('Kitchen.elapsedMinutes', { minutes: String(minutes) })}
      </span>
    </div>
  );
});
