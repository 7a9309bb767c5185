import { useState } from 'react';
import { currencySymbolOf, formatCurrency } from '../../session/currency';
import { Button } from '../../ui/button';

const DOLLARS = [1, 5, 10, 20, 50];
const COLONES = [1000, 2000, 5000, 10_000, 20_000];

type CashNotesProps = {
  currency: string;
  amount: number;
  /** What the guest owes, to begin counting anew. */
  due: number;
  onCount: (amount: number | undefined) => void;
};

/** A note bears its value without decimals. */
const noteValue = new Intl.NumberFormat('en-US');

/** Taps what the guest holds out, note by note: the first one replaces the amount, others add to it. */
export function CashNotes({ currency, amount, due, onCount }: CashNotesProps) {
  const [counted, setCounted] = useState<number>();
  const add = (note: number) => {
    const sum = amount === counted ? amount + note : note;
    setCounted(sum);
    onCount(sum);
  };
  return (
    <div className="grid grid-cols-3 gap-1.5 sm:max-md:grid-cols-[auto_repeat(5,minmax(0,1fr))] lg:grid-cols-[auto_repeat(5,minmax(0,1fr))]">
      <Button
        variant="outline"
        className="min-w-0 px-2"
        onClick={() => {
          setCounted(undefined);
          onCount(undefined);
        }}
      >
        {formatCurrency(due, currency)}
      </Button>
      {(currency === 'USD' ? DOLLARS : COLONES).map((note) => (
        <Button key={note} variant="secondary" className="min-w-0 px-0" onClick={() => add(note)}>
          {currencySymbolOf(currency) + noteValue.format(note)}
        </Button>
      ))}
    </div>
  );
}
