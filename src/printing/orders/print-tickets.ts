import type { Translator } from '../../i18n/translate';
import { generateUuid } from '../../platform/uuid';
import { notify, untilClosed } from '../../ui/notify';
import { markAsReprint } from '../documents/dispatch-ticket';
import { describePrintFailure } from '../explain-print-failure';
import { type Paper, printPapers } from '../printers/print-to-duty';
import { type Ticket, ticketsOnTheWay } from './tickets-on-the-way';

/** The notice that some are missing, and its tickets until they are printed or somebody dismisses it. */
let notice = { id: '', missing: [] as Ticket[] };

export const toTickets = (papers: Paper[], customerName: string): Ticket[] =>
  papers.map((paper) => ({ id: generateUuid(), customerName, paper }));

/**
 * Prints the tickets of an order, and says whether all came out. Each is known until it did, also
 * after a crash.
 */
export async function printTickets(tickets: Ticket[], translator: Translator) {
  const outcomes = await Promise.all(tickets.map((ticket) => printTicket(ticket, translator)));
  return !outcomes.includes(false);
}

/** Prints what waited for its order to be accepted: once, however many windows hear of that. */
export async function printAccepted(ticket: Ticket, translator: Translator) {
  if (!(await ticketsOnTheWay.claim(ticket))) return;
  await printTicket({ ...ticket, awaits: undefined }, translator);
}

async function printTicket(ticket: Ticket, translator: Translator) {
  const kept = ticketsOnTheWay.keep(ticket);
  try {
    await printPapers([ticket.paper]);
    await kept;
    void ticketsOnTheWay.forget(ticket);
    return true;
  } catch (error) {
    console.error('A ticket was not printed:', error);
    // One that was answered takes along, as it leaves the screen, whatever is shown under its id.
    if (notice.missing.length === 0) notice = { id: generateUuid(), missing: [] };
    const { id, missing } = notice;
    missing.push(ticket);
    const papers = missing.map(({ paper }) => paper);
    const { title, description } = describePrintFailure(
      error,
      { papers, names: namesOf(missing) },
      translator,
    );
    notify.error(title, { id, description, ...offerAgain(missing, translator) });
    return false;
  }
}

const TAKE_UP_INTERVAL_MS = 10_000;

/**
 * Asks about the tickets that were on their way when a window closed, also one beside this. A printer may
 * have got them all the same. Gives what ends it.
 */
export function askForInterruptedTickets(translator: Translator) {
  const ask = async () => {
    // Nobody would see the question, and no other window would ask it.
    if (document.hidden) return;
    const interrupted = await ticketsOnTheWay.takeOver();
    if (interrupted.length === 0) return;
    notify.warning(translator('printer.error.interrupted', { name: namesOf(interrupted) }), {
      description: translator('printer.error.interruptedDescription'),
      ...offerAgain(interrupted, translator),
    });
  };
  void ask();
  const timer = setInterval(ask, TAKE_UP_INTERVAL_MS);
  return () => clearInterval(timer);
}

const namesOf = (tickets: Ticket[]) =>
  [...new Set(tickets.map(({ customerName }) => customerName))].join(', ');

/** Nobody in the kitchen misses a ticket that never came: the notice stays until it is answered. */
const offerAgain = (tickets: Ticket[], translator: Translator) => ({
  ...untilClosed,
  action: {
    label: translator('printer.error.printAgain'),
    onClick: () => {
      for (const ticket of tickets.splice(0)) {
        void printTicket({ ...ticket, paper: toReprint(ticket.paper) }, translator);
      }
    },
  },
  onDismiss: () => {
    for (const ticket of tickets.splice(0)) void ticketsOnTheWay.forget(ticket);
  },
});

/** Some of it may be on paper: marked, nobody cooks it twice. */
export const toReprint = (paper: Paper): Paper =>
  paper.isReprint ? paper : { ...paper, isReprint: true, template: markAsReprint(paper.template) };
