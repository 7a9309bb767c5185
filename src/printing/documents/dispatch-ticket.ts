/*
 * Turns the items of a tab into paper for the kitchen, the bar or the cashier. Both builders put
 * their data, variant and layout into one Ticket, which the header, the item lines and the footer
 * read, and createTemplate flattens the nested results. Size, font and alignment stay in force on
 * the printer until changed, so the order of commands matters and each enlarged block sets the
 * size back. markAsReprint works on a finished template and puts its notice in front.
 */
import { format } from 'date-fns';
import { formatWeight, isWeighedItem } from '../../catalog/amounts/weights';
import { formatQuantity } from '../../tabs/kitchen-notes';
import type { TabItem } from '../../tabs/tab';
import type { PaperWidth } from '../printers/printer-profile';
import { pickKitchenFooterQuip } from './kitchen-quips';
import {
  align,
  createTemplate,
  feed,
  font,
  lines,
  type PrintCommand,
  type PrintTemplate,
  size,
} from './print-template';
import { createReceiptLayout, type ReceiptLayout } from './receipt-layout';
import { orderLabel } from './tab-check';

/** What was ordered, or what the kitchen and the bar are to forget. */
export type DispatchVariant = 'order' | 'cancellation';

export type DispatchPrintData = {
  organizationName: string;
  /**
   * Printed as a short order number by orderLabel, not in full.
   */
  tabId: string;
  customerName: string;
  createdAt: Date;
  serverName?: string;
  tableName?: string;
  /** Only where there is more than one room to look in. */
  roomName?: string;
  /**
   * Ignored on a cancellation.
   */
  isTakeaway: boolean;
  showCategories: boolean;
};

/**
 * What the helpers share, so that a station ticket and the cashier's copy come out alike.
 */
type Ticket = { data: DispatchPrintData; variant: DispatchVariant; layout: ReceiptLayout };

const documentType = (variant: DispatchVariant) =>
  variant === 'cancellation' ? 'dispatch_cancellation' : 'dispatch_order';

/** The ticket that the kitchen or the bar works from. */
export function buildDispatchTemplate(
  data: DispatchPrintData,
  items: TabItem[],
  station: 'cocina' | 'bar',
  variant: DispatchVariant,
  paperWidth: PaperWidth,
) {
  const ticket = { data, variant, layout: createReceiptLayout(paperWidth) };
  const title = variant === 'cancellation' ? 'CANCELACION DE' : 'ORDEN DE';
  return createTemplate(
    documentType(variant),
    header(`${title} ${station.toUpperCase()}`, ticket),
    orderedLines(items, ticket),
    footer(ticket),
  );
}

/** The cashier's copy: what went to the kitchen and to the bar, on one paper. */
export function buildDispatchCopyTemplate(
  data: DispatchPrintData,
  groups: { kitchen: TabItem[]; bar: TabItem[] },
  variant: DispatchVariant,
  paperWidth: PaperWidth,
) {
  const ticket = { data, variant, layout: createReceiptLayout(paperWidth) };
  // An empty group yields false, which createTemplate drops, so a station without items gets no
  // heading. The heading is centred, and alignment must return to the left before the items.
  const group = (title: string, items: TabItem[]) =>
    items.length > 0 && [
      align('center'),
      size(2, 1),
      ...lines([title]),
      size(1, 1),
      align('left'),
      orderedLines(items, ticket),
    ];
  return createTemplate(
    documentType(variant),
    header(variant === 'cancellation' ? 'COPIA DE CANCELACION' : 'COPIA DE COMANDA', ticket),
    group('COCINA', groups.kitchen),
    group('BAR', groups.bar),
    footer(ticket),
  );
}

/** Says first that it may be on paper already. */
export const markAsReprint = (ticket: PrintTemplate): PrintTemplate => ({
  ...ticket,
  commands: [align('center'), size(2, 2), ...lines(['REIMPRESION']), ...ticket.commands],
});

/**
 * Title and order label print at double width and are wrapped to half the columns: 24 of the 48 on
 * 80 mm paper. Ends left-aligned at normal size, ready for the items.
 */
function header(title: string, { data, variant, layout }: Ticket): PrintCommand[] {
  const { roomName, tableName, customerName, serverName, createdAt } = data;
  const isTakeaway = data.isTakeaway && variant !== 'cancellation';
  // Absent or empty names leave a falsy entry here. It is filtered out below, because wrapping an
  // empty text would still give one blank line.
  const details = [
    roomName && `Salón: ${roomName}`,
    tableName && `Mesa: ${tableName}`,
    `Cliente: ${customerName}`,
    serverName && `Salonero: ${serverName}`,
    `Fecha: ${format(createdAt, 'dd/MM/yyyy HH:mm')}`,
  ];
  return [
    align('center'),
    font('font_a'),
    size(2, 2),
    ...lines(layout.wrapDoubleWidth(title)),
    size(1, 1),
    font('font_a'),
    ...lines(layout.wrap(data.organizationName.toUpperCase())),
    feed(1),
    size(2, 2),
    ...lines(layout.wrapDoubleWidth(orderLabel(data.tabId))),
    ...lines(isTakeaway ? layout.wrapDoubleWidth('PARA LLEVAR') : []),
    size(1, 1),
    feed(1),
    align('left'),
    ...lines(details.flatMap((detail) => (detail ? layout.wrap(detail) : []))),
    layout.dashLine,
  ];
}

const orderedLines = (items: TabItem[], ticket: Ticket) =>
  items.map((item) => orderedLine(item, ticket));

/**
 * Name and amount print large, extras follow indented, and feed(1) parts the item from the next.
 * Modifiers and the note get double height so that they stand out; category, parts and seat stay
 * small.
 */
function orderedLine(item: TabItem, { data, layout }: Ticket) {
  const { product, quantity, modifiers = [], customerPosition } = item;
  // A weighed item shows its weight in place of the count: 0.25 kg reads "250 g Queso", others "2
  // x Combo familiar".
  const amount = isWeighedItem(item) ? formatWeight(item.weightKg) : `${quantity} x`;
  const category = product.productCategory?.name.trim();
  const notes = item.notes?.trim();
  // Both kinds of part get a common `name`, with promotion parts first. Their quantities are per
  // unit, so they are multiplied by the item's: 3 empanadas in each of 2 combos print as x6.
  const components = [
    ...(item.promotionComponents ?? []).map((part) => ({ ...part, name: part.productName })),
    ...(item.configurationComponents ?? []).map((part) => ({ ...part, name: part.ingredientName })),
  ];
  // wrap repeats the three leading spaces on each continuation line, so a long note stays under
  // its item.
  const indented = (texts: string[]) => lines(texts.flatMap((text) => layout.wrap(`   ${text}`)));
  // Doubles the height but not the width, so the normal wrapping still fits. An empty list gives
  // false and sends no size commands.
  const tall = (texts: string[]) =>
    texts.length > 0 && [size(1, 2), ...indented(texts), size(1, 1)];
  // The `!!` turns an empty category or a seat of 0 into false, which createTemplate accepts as
  // left out; '' and 0 are not valid parts.
  return [
    size(2, 2),
    ...lines(layout.wrapDoubleWidth(`${amount} ${product.name || 'Producto'}`)),
    size(1, 1),
    data.showCategories && !!category && indented([`Categoria: ${category}`]),
    tall(modifiers.map(({ name }) => `+ ${name}`)),
    indented(
      components.map((part) => `- ${part.name} x${formatQuantity(part.quantity * quantity)}`),
    ),
    tall(notes ? [`Nota: ${notes}`] : []),
    !!customerPosition && indented([`Puesto: ${customerPosition}`]),
    feed(1),
  ];
}

/**
 * The smaller font_b is set last, after the items, and the next document's header chooses font_a
 * again.
 */
const footer = ({ layout }: Ticket): PrintCommand[] => [
  feed(2),
  align('center'),
  font('font_b'),
  ...lines(layout.wrap(pickKitchenFooterQuip())),
  feed(3),
];
