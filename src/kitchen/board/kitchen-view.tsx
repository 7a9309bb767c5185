import { ChefHat, Store } from 'lucide-react';
import { memo } from 'react';
import { Link } from 'react-router';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { StateMessage } from '../../ui/state-message';
import { CancelledItemDialog } from './cancelled-item-dialog';
import { KitchenTicketCard } from './kitchen-ticket-card';
import { useKitchenBoard } from './use-kitchen-board';

/** What to cook next, what is late and what is ready, for a screen on the kitchen's wall. */
export function KitchenView() {
  const translator = useTranslator();
  const board = useKitchenBoard();
  const { tickets, currentAlert } = board;

  return (
    <main className="flex grow flex-col">
      <BoardHeader />
      {tickets && tickets.length > 0 && (
        // Only the orders scroll: that the connection is gone has to stay in sight.
        <div className="relative h-0 grow overflow-y-auto overscroll-contain">
          {/* Few columns, as the dishes are read from two metres away. */}
          <ul className="grid grid-cols-1 gap-3 p-3 pb-1 md:grid-cols-2 lg:grid-cols-3">
            {tickets.map((ticket) => (
              <KitchenTicketCard
                key={ticket.id}
                ticket={ticket}
                writes={board.writes}
                isStatusPending={board.pendingTicketIds.has(ticket.id)}
              />
            ))}
          </ul>
          {/* The edge is shaded while orders lie below it; at their end the ground covers the shade. */}
          <div className="pointer-events-none sticky bottom-0 h-3 bg-linear-to-t from-foreground/60" />
          <div className="relative -mt-3 h-3 bg-background" />
        </div>
      )}
      {tickets?.length === 0 && (
        <StateMessage
          icon={<ChefHat />}
          title={translator('Kitchen.emptyTitle')}
          text={translator('Kitchen.emptyDescription')}
        />
      )}
      {!tickets &&
        (board.error ? (
          <ReadFailure title={translator('Kitchen.loadError')} onRetry={board.refetch} />
        ) : (
          <PageLoading />
        ))}
      {currentAlert && (
        <CancelledItemDialog
          key={currentAlert.id}
          alert={currentAlert}
          onAccept={board.dismissCurrentAlert}
        />
      )}
    </main>
  );
}

/** Not drawn again with each ticket. */
const BoardHeader = memo(() => {
  const translator = useTranslator();
  return (
    <header className="flex items-center justify-between gap-3 border-b bg-card px-4 py-1.5">
      <h1 className="font-semibold text-xl">{translator('Kitchen.title')}</h1>
      <Button asChild variant="outline">
        <Link to="/tabs">
          <Store />
          {translator('Navigation.register')}
        </Link>
      </Button>
    </header>
  );
});
