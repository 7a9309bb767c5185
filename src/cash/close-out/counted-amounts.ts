import { roundMoney } from '../../catalog/amounts/prices';
import { readMoney } from '../../catalog/amounts/read-money';
import { dollarsToLocal } from '../../tabs/payments/payments';
import type { CashBalance, CurrencySplit } from '../cash-day';
import { getDifference } from '../money';
import type { CashSummary } from '../summary/cash-summary';

/** What the form hands over. Amounts are in the organization's currency unless their name says dollars. */
export type CountedAmounts = CurrencySplit &
  Pick<CashBalance, 'actualCash' | 'actualCard' | 'startingCash' | 'notes'>;

/** The fields as somebody typed them. */
export type CountTexts = {
  cash: string;
  dollars: string;
  card: string;
  /** What stays in the drawer. */
  left: string;
  notes: string;
};

export const emptyTexts: CountTexts = { cash: '', dollars: '', card: '', left: '', notes: '' };

export type RecordedAmounts = Pick<
  CashBalance,
  'actualCash' | 'actualCashLocal' | 'actualCashUsd' | 'actualCard' | 'startingCash' | 'notes'
>;

export const textsOf = (recorded: RecordedAmounts): CountTexts => ({
  cash: String(recorded.actualCashLocal ?? recorded.actualCash),
  dollars: String(recorded.actualCashUsd ?? ''),
  card: String(recorded.actualCard),
  left: String(recorded.startingCash),
  notes: recorded.notes,
});

/** A count that was recorded keeps its piles, or correcting its notes would lose the dollars. */
export const countsDollarsApart = (summary: CashSummary, recorded?: RecordedAmounts) =>
  recorded ? recorded.actualCashUsd !== null : summary.expectedCashUsd > 0;

/** One pile that isn't what it should be. */
export type CountDifference = {
  label: 'Cash.cash' | 'Cash.card';
  currency: string;
  difference: number;
};

type Count = {
  texts: CountTexts;
  summary: CashSummary;
  isDollarsApart: boolean;
  currency: string;
};

/** Null while something is not counted yet. An empty field is no zero. */
export function readCount(count: Count) {
  const { texts, summary, isDollarsApart, currency } = count;
  const { exchangeRate } = summary;
  const local = readMoney(texts.cash);
  const dollars = isDollarsApart ? readMoney(texts.dollars) : 0;
  const card = readMoney(texts.card);
  const left = texts.left.trim() === '' ? 0 : readMoney(texts.left);
  if (local === null || dollars === null || card === null || left === null) return null;

  // A bill paid exactly in dollars leaves parts of a dollar's cent, which nobody can count. Two piles that
  // are right are worth what was expected all the same.
  const actualCash = isDollarsApart
    ? roundMoney(
        summary.expectedCash +
          (local - summary.expectedCashLocal) +
          dollarsToLocal(dollars - summary.expectedCashUsd, exchangeRate),
      )
    : local;
  const amounts: CountedAmounts = {
    actualCash,
    actualCashLocal: isDollarsApart ? local : null,
    actualCashUsd: isDollarsApart ? dollars : null,
    expectedCashUsd: isDollarsApart ? summary.expectedCashUsd : null,
    currency: isDollarsApart ? currency : null,
    exchangeRate: isDollarsApart ? exchangeRate : null,
    actualCard: card,
    startingCash: left,
    notes: texts.notes,
  };
  // Each pile on its own: a dollar too few doesn't make up for colones too many.
  const piles = isDollarsApart
    ? ([
        ['Cash.cash', currency, local, summary.expectedCashLocal],
        ['Cash.cash', 'USD', dollars, summary.expectedCashUsd],
      ] as const)
    : ([['Cash.cash', currency, actualCash, summary.expectedCash]] as const);
  const differences: CountDifference[] = [
    ...piles,
    ['Cash.card', currency, card, summary.expectedCard] as const,
  ].map(([label, pileCurrency, counted, expected]) => ({
    label,
    currency: pileCurrency,
    difference: getDifference(counted, expected),
  }));
  return { amounts, differences: differences.filter(({ difference }) => difference !== 0) };
}
