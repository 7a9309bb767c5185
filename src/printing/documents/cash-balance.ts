import type { TicketPrintSettings } from '../printers/printers-here';
import { cashTicketFooter, cashTicketHeader, printedDate } from './cash-ticket';
import { createTemplate, line, type PrintCommand, size } from './print-template';
import {
  createReceiptLayout,
  formatPrintedAmount,
  formatSignedPrintedAmount,
  type ReceiptLayout,
  withRate,
} from './receipt-layout';

/** How a day closed. Amounts are in the restaurant's currency unless their name says dollars. */
export type CashBalancePrintData = {
  /** The business date, "yyyy-MM-dd". */
  date: string;
  organizationName: string;
  /** Who closed. */
  userName: string;
  expectedCash: number;
  actualCash: number;
  cashDifference: number;
  expectedCard: number;
  actualCard: number;
  cardDifference: number;
  notes?: string | null;
  /** The float that the day began with. */
  openingCash?: number;
  /** When absent, it follows from the expected cash. */
  cashSales?: number;
  withdrawals?: number;
  /** What stays in the drawer for the next day. */
  startingCash?: number;
  dollarCashReceived?: number;
  exchangeRate?: number;
  /** Methods that are listed, and not part of any difference. */
  referencePayments?: { name: string; amount: number; excludedFromRevenue?: boolean }[];
  /** The four amounts of a day whose dollars were counted apart. */
  actualCashLocal?: number;
  actualCashUsd?: number;
  expectedCashLocal?: number;
  expectedCashUsd?: number;
  /** Change in local money for payments in dollars. */
  changeOnDollarPayments?: number;
  currencyCode?: string;
  serviceChargeTotal?: number;
  serviceChargeRate?: number;
  ivaTotal?: number;
  ivaRate?: number;
  /** False hides what should be there: the one who counts must not know. */
  showExpectedCash?: boolean;
  /** By how much the day would expect more by now than was recorded. */
  changeSinceClose?: { cash: number; dollars: number; card: number };
  /** What each shift was short or had too much, and what it took out of the drawer. */
  shifts?: { shiftNumber: number; cashDifference: number; deposited: number }[];
  dayOpening?: {
    expectedCash: number;
    countedCash: number;
    cashDifference: number;
    notes?: string | null;
    openedByName?: string | null;
  };
};

export function buildCashBalanceTemplate(
  data: CashBalancePrintData,
  { paperWidth, currency: settingsCurrency }: TicketPrintSettings,
) {
  const layout = createReceiptLayout(paperWidth);
  const currency = settingsCurrency || 'CRC';
  const { date, organizationName, userName, notes, withdrawals = 0 } = data;
  const slip: Slip = {
    data,
    currency,
    layout,
    isExpectedShown: data.showExpectedCash !== false,
    row: (label, amount, code = currency) =>
      line(layout.padLine(label, formatPrintedAmount(amount, code))),
  };
  return createTemplate(
    'cash_balance',
    cashTicketHeader(layout, 'CIERRE DE CAJA', organizationName, [
      `Fecha: ${printedDate(date)}`,
      `Realizado por: ${userName}`,
    ]),
    dollarsCountedApart(data) ? cashInTwoCurrencies(slip) : cashInOneCurrency(slip),
    section(slip, {
      label: 'Tarjeta',
      expected: data.expectedCard,
      declared: data.actualCard,
      difference: data.cardDifference,
    }),
    shifts(slip),
    referencePayments(slip),
    total(slip),
    taxes(slip),
    opening(slip),
    withdrawals > 0 && slip.row('Retiros realizados', withdrawals),
    deposit(slip),
    changes(slip),
    !!notes?.trim() && line(`Notas: ${notes.trim()}`),
    cashTicketFooter(layout),
  );
}

type Slip = {
  data: CashBalancePrintData;
  currency: string;
  layout: ReceiptLayout;
  isExpectedShown: boolean;
  row: (label: string, amount: number, code?: string) => PrintCommand;
};

type Section = {
  label: string;
  expected: number;
  declared?: number;
  difference?: number;
  currency?: string;
  note?: string;
  more?: string[];
};

/** One kind of money: what should be there, what is, and what lies between. */
function section(
  { layout, isExpectedShown, currency: ticketCurrency }: Slip,
  { label, expected, declared, difference, note = 'Solo referencia', more = [], ...rest }: Section,
): PrintCommand[] {
  const currency = rest.currency ?? ticketCurrency;
  const amount = (value: number) => formatPrintedAmount(value, currency);
  const texts = [
    label,
    isExpectedShown && `  Esperado: ${amount(expected)}`,
    !isExpectedShown && declared === undefined && `  Monto: ${amount(expected)}`,
    declared !== undefined && `  Declarado: ${amount(declared)}`,
    isExpectedShown &&
      difference !== undefined &&
      `  Diferencia: ${formatSignedPrintedAmount(difference, currency)}`,
    (isExpectedShown ? difference === undefined : declared === undefined) && `  ${note}`,
    ...more,
  ];
  return [...texts.filter((text) => text !== false).map(line), layout.dashLine];
}

const dollarsCountedApart = ({
  actualCashUsd,
  actualCashLocal,
  expectedCashUsd,
}: CashBalancePrintData) =>
  actualCashUsd !== undefined && actualCashLocal !== undefined && (expectedCashUsd ?? 0) > 0;

const localCode = ({ data, currency }: Slip) => data.currencyCode || currency;

function cashInTwoCurrencies(slip: Slip): PrintCommand[] {
  const { data, currency } = slip;
  const { actualCashLocal = 0, actualCashUsd = 0, expectedCashUsd = 0 } = data;
  const expectedLocal = data.expectedCashLocal ?? data.expectedCash;
  const change = data.changeOnDollarPayments ?? 0;
  return [
    ...section(slip, {
      label: `Efectivo ${localCode(slip)}`,
      expected: expectedLocal,
      declared: actualCashLocal,
      difference: actualCashLocal - expectedLocal,
      more: change > 0 ? [`  Vuelto en pagos USD: ${formatPrintedAmount(change, currency)}`] : [],
    }),
    ...section(slip, {
      label: 'Dolares',
      expected: expectedCashUsd,
      declared: actualCashUsd,
      difference: actualCashUsd - expectedCashUsd,
      currency: 'USD',
    }),
  ];
}

const cashSalesOf = ({
  cashSales,
  expectedCash,
  openingCash = 0,
  withdrawals = 0,
}: CashBalancePrintData) => cashSales ?? expectedCash - openingCash + withdrawals;

/** The same amounts without the float, which nobody earned today. After a correction they are no sum. */
const withoutFloat = (
  { data, currency, isExpectedShown }: Slip,
  expected: number,
  declared: number,
) =>
  (data.openingCash ?? 0) > 0 && !data.changeSinceClose
    ? [
        '  Sin caja inicial:',
        ...(isExpectedShown ? [`    Esperado: ${formatPrintedAmount(expected, currency)}`] : []),
        `    Declarado: ${formatPrintedAmount(declared, currency)}`,
      ]
    : [];

function cashInOneCurrency(slip: Slip): PrintCommand[] {
  const { expectedCash, actualCash, cashDifference } = slip.data;
  const cashSales = cashSalesOf(slip.data);
  return section(slip, {
    label: 'Efectivo',
    expected: expectedCash,
    declared: actualCash,
    difference: cashDifference,
    more: withoutFloat(slip, cashSales, cashSales + cashDifference),
  });
}

const shifts = ({ data, currency, layout, isExpectedShown }: Slip) =>
  (data.shifts ?? []).flatMap(({ shiftNumber, cashDifference, deposited }) => [
    line(`Turno ${shiftNumber}`),
    isExpectedShown && line(`  Diferencia: ${formatSignedPrintedAmount(cashDifference, currency)}`),
    line(
      `  ${deposited < 0 ? 'Aporte a caja' : 'Depositado'}: ${formatPrintedAmount(Math.abs(deposited), currency)}`,
    ),
    layout.dashLine,
  ]);

const referencePayments = (slip: Slip) =>
  (slip.data.referencePayments ?? [])
    .filter(({ amount }) => amount > 0)
    .flatMap(({ name, amount, excludedFromRevenue }) =>
      section(slip, {
        label: name,
        expected: amount,
        note: `Solo referencia${excludedFromRevenue ? ' (no cuenta en ventas)' : ''}`,
      }),
    );

function total(slip: Slip): PrintCommand[] {
  const { data, currency, layout, isExpectedShown } = slip;
  const { expectedCash, actualCash, cashDifference, expectedCard, actualCard, cardDifference } =
    data;
  const cashSales = cashSalesOf(data);
  const difference = cashDifference + cardDifference;
  const texts = [
    isExpectedShown && `  Esperado: ${formatPrintedAmount(expectedCash + expectedCard, currency)}`,
    `  Declarado: ${formatPrintedAmount(actualCash + actualCard, currency)}`,
    isExpectedShown && `  Diferencia: ${formatSignedPrintedAmount(difference, currency)}`,
    ...withoutFloat(slip, cashSales + expectedCard, cashSales + cashDifference + actualCard),
  ];
  return [
    size(1, 2),
    line('TOTAL'),
    size(1, 1),
    ...texts.filter((text) => text !== false).map(line),
    layout.dashLine,
  ];
}

function taxes({ data, row, layout }: Slip) {
  const { serviceChargeTotal = 0, serviceChargeRate, ivaTotal = 0, ivaRate } = data;
  if (serviceChargeTotal <= 0 && ivaTotal <= 0) return [];
  return [
    line('RESUMEN DE IMPUESTOS'),
    serviceChargeTotal > 0 && row(withRate('Servicio', serviceChargeRate), serviceChargeTotal),
    ivaTotal > 0 && row(withRate('IVA', ivaRate), ivaTotal),
    layout.dashLine,
  ];
}

function opening({ data, currency, layout, row, isExpectedShown }: Slip) {
  const { openingCash = 0, dayOpening } = data;
  const difference = dayOpening?.cashDifference ?? 0;
  const notes = dayOpening?.notes?.trim();
  const openedBy = dayOpening?.openedByName?.trim();
  return [
    openingCash > 0 && row('Caja inicial', openingCash),
    isExpectedShown && !!data.changeSinceClose && row('Ventas en efectivo', cashSalesOf(data)),
    dayOpening !== undefined &&
      Math.round(difference * 100) !== 0 && [
        line('APERTURA AJUSTADA'),
        row('  Fondo segun sistema', dayOpening.expectedCash),
        row('  Fondo contado', dayOpening.countedCash),
        line(layout.padLine('  Diferencia', formatSignedPrintedAmount(difference, currency))),
        !!openedBy && line(`  Abrio: ${openedBy}`),
      ],
    !!notes && line(`Nota apertura: ${notes}`),
  ];
}

/** What was voided or corrected since is not in the amounts above. */
function changes({ data, currency, layout, isExpectedShown }: Slip) {
  if (!isExpectedShown || !data.changeSinceClose) return [];
  const { cash, dollars, card } = data.changeSinceClose;
  const row = (label: string, amount: number, code = currency) =>
    amount !== 0 && line(layout.padLine(label, formatSignedPrintedAmount(amount, code)));
  return [
    line('CAMBIOS DESPUES DEL CIERRE'),
    row('  Efectivo', cash),
    row('  Dolares', dollars, 'USD'),
    row('  Tarjeta', card),
  ];
}

/** What goes to the bank, or what the drawer needs on top. */
function deposit(slip: Slip) {
  const { data, layout, row } = slip;
  const { startingCash = 0, exchangeRate, dollarCashReceived = 0, actualCashUsd = 0 } = data;
  const rate = !!exchangeRate && line(layout.padLine('Tipo de cambio', exchangeRate.toFixed(2)));
  const toDeposit = (label: string, counted: number) => {
    const amount = counted - startingCash;
    return amount >= 0 ? row(label, amount) : row('Aporte a caja', -amount);
  };
  const left = startingCash > 0 && row('Se deja en caja', startingCash);
  if (dollarsCountedApart(data)) {
    return [
      left,
      toDeposit(`${localCode(slip)} a depositar`, data.actualCashLocal ?? 0),
      row('Dolares a depositar', actualCashUsd, 'USD'),
      rate,
    ];
  }
  return [
    left,
    startingCash > 0 && toDeposit('A depositar', data.actualCash),
    dollarCashReceived > 0 && [
      line(layout.padLine('Dolares en efectivo', `$${dollarCashReceived.toFixed(2)}`)),
      rate,
    ],
  ];
}
