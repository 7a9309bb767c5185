import { useMemo, useRef, useState } from 'react';
import { queryClient } from '../../data/query-client';
import { useTranslator } from '../../i18n/language-context';
import { afterPaint } from '../../platform/after-paint';
import { currentTime } from '../../platform/clock';
import { notify } from '../../ui/notify';
import { shieldTap } from '../../ui/tap-shield';
import {
  applyStatusToKitchenTicket,
  applyStatusToSelectedKitchenItems,
  deriveKitchenTicketStatus,
  nextKitchenStatus,
  previousKitchenStatus,
} from '../kitchen-status';
import type { KitchenItemStatus, KitchenTicket, KitchenTicketStatus } from '../kitchen-ticket';
import { kitchenReadyDismissals, kitchenTicketsQuery } from '../kitchen-tickets-query';
import { kitchenTicketsService } from '../kitchen-tickets-service';

export type TicketWrites = {
  advanceStatus: (ticketId: string) => void;
  revertStatus: (ticketId: string) => void;
  cancelTicket: (ticketId: string) => void;
  /** The dishes share the status that the board shows. */
  advanceSelectedItems: (ticketId: string, itemIds: string[], shown: KitchenItemStatus) => void;
  revertSelectedItems: (ticketId: string, itemIds: string[], shown: KitchenItemStatus) => void;
};

/** Moves tickets and dishes on. The board shows it at once, and takes back what is refused. */
export function useTicketWrites(organizationId: string) {
  const translator = useTranslator();
  const [pendingTicketIds, setPendingTicketIds] = useState<ReadonlySet<string>>(new Set());
  // The second press of a double tap may come before the screen is drawn anew.
  const pending = useRef(new Set<string>());

  // The same functions for as long as the board is shown, or every card would be drawn again.
  const writes = useMemo((): TicketWrites => {
    const { queryKey } = kitchenTicketsQuery(organizationId);
    const mark = (ticketId: string, isPending: boolean) => {
      if (isPending) pending.current.add(ticketId);
      else pending.current.delete(ticketId);
      setPendingTicketIds(new Set(pending.current));
    };

    const show = (ticket: KitchenTicket) => {
      const isDone = ticket.status === 'delivered' || ticket.status === 'cancelled';
      if (isDone) kitchenReadyDismissals.dismiss(ticket.id);
      queryClient.setQueryData(queryKey, (tickets) =>
        tickets?.flatMap((other) => (other.id !== ticket.id ? other : isDone ? [] : ticket)),
      );
    };

    const write = async (
      ticketId: string,
      change: (ticket: KitchenTicket, now: Date) => KitchenTicket | undefined,
      send: (changed: KitchenTicket) => Promise<unknown>,
    ) => {
      const ticket = queryClient.getQueryData(queryKey)?.find(({ id }) => id === ticketId);
      const changed = ticket && change(ticket, currentTime());
      if (!changed || pending.current.has(ticketId)) return;
      mark(ticketId, true);
      // The next button comes up in the place of this one, or that of another ticket.
      shieldTap();
      // A read that is under way still has the old state.
      void queryClient.cancelQueries({ queryKey });
      show(changed);
      try {
        // First of all the board answers the finger.
        await new Promise<void>(afterPaint);
        await send(changed);
      } catch (error) {
        console.error('The kitchen could not change a ticket:', error);
        kitchenReadyDismissals.restore(ticketId);
        if (ticket) putBack(ticket);
        void queryClient.invalidateQueries({ queryKey });
        notify.error(translator('Kitchen.updateStatusError'), { duration: 4_000 });
      } finally {
        mark(ticketId, false);
      }
    };

    /** Also without a connection, when it can't be read again. */
    const putBack = (ticket: KitchenTicket) =>
      queryClient.setQueryData(queryKey, (tickets) =>
        [...(tickets ?? []).filter(({ id }) => id !== ticket.id), ticket].sort(
          (a, b) => Number(a.createdAt) - Number(b.createdAt),
        ),
      );

    const moveTicket = (
      ticketId: string,
      step: (status: KitchenItemStatus) => KitchenTicketStatus | undefined,
    ) =>
      void write(
        ticketId,
        (ticket, now) => {
          // Not the ticket's own word: it may date from before a dish was cancelled.
          const status = step(deriveKitchenTicketStatus(ticket.items));
          return status && applyStatusToKitchenTicket(ticket, status, now);
        },
        ({ status }) => kitchenTicketsService.updateStatus(ticketId, status),
      );

    const moveItems =
      (
        step: (status: KitchenItemStatus) => KitchenItemStatus | undefined,
        send: typeof kitchenTicketsService.advanceSelectedItems,
      ) =>
      (ticketId: string, itemIds: string[], shown: KitchenItemStatus) =>
        void write(
          ticketId,
          (ticket, now) => {
            const status = step(shown);
            return status && applyStatusToSelectedKitchenItems(ticket, itemIds, status, now);
          },
          () => send(ticketId, itemIds, shown),
        );

    return {
      advanceStatus: (ticketId) => moveTicket(ticketId, nextKitchenStatus),
      revertStatus: (ticketId) => moveTicket(ticketId, previousKitchenStatus),
      cancelTicket: (ticketId) => moveTicket(ticketId, () => 'cancelled'),
      advanceSelectedItems: moveItems(
        nextKitchenStatus,
        kitchenTicketsService.advanceSelectedItems,
      ),
      revertSelectedItems: moveItems(
        previousKitchenStatus,
        kitchenTicketsService.revertSelectedItems,
      ),
    };
  }, [organizationId, translator]);

  return { writes, pendingTicketIds };
}
