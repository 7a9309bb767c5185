import { format } from 'date-fns';
import { parseLocalDate } from '../../i18n/dates';
import {
  align,
  closingFeed,
  feed,
  font,
  line,
  lines,
  type PrintCommand,
  size,
} from './print-template';
import type { ReceiptLayout } from './receipt-layout';

/** dd/MM/yyyy of a business date, which is kept as "yyyy-MM-dd". */
export const printedDate = (date: string) =>
  format(parseLocalDate(date) ?? new Date(), 'dd/MM/yyyy');

/** The top of the slips that stay with the money. */
export const cashTicketHeader = (
  layout: ReceiptLayout,
  title: string,
  organizationName: string,
  details: string[],
): PrintCommand[] => [
  align('center'),
  font('font_a'),
  size(2, 2),
  ...lines(layout.wrapDoubleWidth(title)),
  size(1, 1),
  ...lines(layout.wrap(organizationName.toUpperCase())),
  feed(1),
  align('left'),
  ...lines(details.flatMap(layout.wrap)),
  layout.separator,
];

export const cashTicketFooter = (layout: ReceiptLayout): PrintCommand[] => [
  layout.separator,
  feed(1),
  align('center'),
  font('font_b'),
  line('Powered by Velmora Software'),
  closingFeed,
];
