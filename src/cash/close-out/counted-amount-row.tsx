import { memo } from 'react';
import { useStore } from 'zustand';
import { MoneyField } from '../../catalog/amounts/money-field';
import { readMoney } from '../../catalog/amounts/read-money';
import { useTranslator } from '../../i18n/language-context';
import { currencySymbolOf, formatCurrency } from '../../session/currency';
import { cn } from '../../ui/cn';
import { formatSigned, getDifference, getDifferenceColorClass } from '../money';
import { Verdict } from '../verdict';
import type { CountTexts } from './counted-amounts';
import type { CountStore } from './use-count-texts';

export type CountField = {
  name: keyof CountTexts;
  texts: CountStore;
  isReadOnly: boolean;
  isExpectedShown: boolean;
};

type CountedAmountRowProps = CountField & {
  label: string;
  expected: number;
  currency: string;
  /** Names the pile, when the drawer holds two. */
  caption?: string | false;
};

/** What should be there, what is, and what lies between. Nothing moves while somebody types. */
export const CountedAmountRow = memo(function CountedAmountRow({
  label,
  expected,
  currency,
  caption,
  name,
  texts,
  isReadOnly,
  isExpectedShown,
}: CountedAmountRowProps) {
  const translator = useTranslator();
  const text = useStore(texts, (typed) => typed[name]);
  const counted = readMoney(text);
  const format = (amount: number) => formatCurrency(amount, currency);
  return (
    <div className="rounded-md bg-muted/60 p-3">
      {caption && <p className="mb-2 font-medium text-muted-foreground text-xs">{caption}</p>}
      <div
        className={cn(
          'grid gap-x-4 gap-y-2',
          isExpectedShown &&
            'grid-cols-2 @lg:grid-cols-[minmax(0,1fr)_minmax(0,13rem)_minmax(0,1fr)]',
        )}
      >
        {isExpectedShown && (
          <div>
            <p className="flex h-5 items-center text-muted-foreground text-xs">
              {translator('Cash.expected')}
            </p>
            <p className="@lg:mt-3 whitespace-nowrap font-semibold text-lg tabular-nums">
              {format(expected)}
            </p>
          </div>
        )}
        <div className={cn(isExpectedShown && 'col-span-2 @lg:col-span-1 @max-lg:order-last')}>
          {isReadOnly ? (
            <>
              <p className="flex h-5 items-center text-muted-foreground text-xs">
                {label} ({currencySymbolOf(currency)})
              </p>
              <p className="@lg:mt-3 whitespace-nowrap font-semibold text-lg tabular-nums">
                {counted === null ? '--' : format(counted)}
              </p>
            </>
          ) : (
            <MoneyField
              label={label}
              currency={currency}
              text={text}
              onTextChange={(typed) => texts.setState({ [name]: typed })}
              className="h-10"
            />
          )}
        </div>
        {isExpectedShown && (
          <div>
            <Difference
              difference={counted === null ? null : getDifference(counted, expected)}
              format={format}
            />
          </div>
        )}
      </div>
    </div>
  );
});

type DifferenceProps = { difference: number | null; format: (amount: number) => string };

/** Of a height of its own, so that a typed digit doesn't make the browser lay out the whole page. */
function Difference({ difference, format }: DifferenceProps) {
  const translator = useTranslator();
  return (
    <div className="contain-layout contain-size h-12 text-right @lg:h-15">
      <p className="flex h-5 items-center justify-end gap-2 text-muted-foreground text-xs">
        {translator('Cash.difference')}
        {difference !== null && <Verdict difference={difference} />}
      </p>
      {difference === null ? (
        <p className="@lg:mt-3 text-muted-foreground text-sm leading-7">
          {translator('Cash.awaitingCount')}
        </p>
      ) : (
        <p
          className={cn(
            '@lg:mt-3 whitespace-nowrap font-semibold text-lg tabular-nums',
            getDifferenceColorClass(difference),
          )}
        >
          {formatSigned(difference, format)}
        </p>
      )}
    </div>
  );
}
