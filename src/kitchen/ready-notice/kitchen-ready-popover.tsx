import type { ReactElement } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Badge } from '../../ui/badge';
import { Popover, PopoverContent, PopoverTrigger } from '../../ui/popover';
import { getElapsedMinutesTone, useElapsedMinutes } from '../elapsed-minutes';
import type { KitchenTicket } from '../kitchen-ticket';
import { kitchenReadySince } from '../kitchen-tickets-query';
import { orderNumber } from '../order-number';
import { useReadyTickets } from './use-kitchen-ready-tickets';

export function KitchenReadyPopover({ children: button }: { children: ReactElement }) {
  const translator = useTranslator();
  const tickets = useReadyTickets() ?? [];
  return (
    <Popover defaultOpen>
      <PopoverTrigger asChild>{button}</PopoverTrigger>
      <PopoverContent
        align="end"
        aria-label={translator('Kitchen.readyOrders')}
        className="w-80 p-0"
      >
        <h2 className="border-b px-4 py-3 font-semibold text-sm">
          {translator('Kitchen.readyOrders')}
        </h2>
        {tickets.length === 0 ? (
          <p className="p-4 text-muted-foreground text-sm">{translator('Kitchen.readyEmpty')}</p>
        ) : (
          <ul className="max-h-80 divide-y overflow-y-auto">
            {tickets.map((ticket) => (
              <KitchenReadyTicketRow key={ticket.id} ticket={ticket} />
            ))}
          </ul>
        )}
      </PopoverContent>
    </Popover>
  );
}

function KitchenReadyTicketRow({ ticket }: { ticket: KitchenTicket }) {
  const translator = useTranslator();
  const minutes = useElapsedMinutes(kitchenReadySince(ticket));
  return (
    <li className="flex items-center justify-between gap-3 px-4 py-2.5">
      <div className="min-w-0">
        <p className="truncate font-medium text-sm">
          {translator('Kitchen.order')}: #{orderNumber(ticket.tabId)}
        </p>
        <p className="truncate text-muted-foreground text-sm">{ticket.customerName}</p>
      </div>
      <Badge variant="outline" className={getElapsedMinutesTone(minutes)}>
        {translator('Kitchen.elapsedMinutes', { minutes: String(minutes) })}
      </Badge>
    </li>
  );
}
