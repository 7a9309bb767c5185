import { ArrowLeftRight } from 'lucide-react';
import { useEffect } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { formatCurrency } from '../../../session/currency';
import { BoltLoader } from '../../../ui/bolt-loader';
import { Button } from '../../../ui/button';
import {
  Dialog,
  DialogClose,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
} from '../../../ui/dialog';
import { type ReferenceRate, useExchangeRate } from './exchange-rate';

export function ExchangeRateDialog() {
  const translator = useTranslator();
  const { rate, loading, error, refresh } = useExchangeRate();
  useEffect(() => {
    void refresh();
  }, [refresh]);

  return (
    <Dialog>
      <DialogTrigger asChild>
        <Button type="button" variant="outline" aria-label="Ver tipo de cambio">
          <ArrowLeftRight />
          USD
        </Button>
      </DialogTrigger>
      <DialogContent aria-describedby={undefined} className="max-w-md">
        <DialogHeader>
          <DialogTitle>{translator('Global.dollarRate')}</DialogTitle>
        </DialogHeader>
        {error && !loading && <p>{translator('Errors.unexpectedError')}</p>}
        {!error && rate && <Rates rate={rate} />}
        {loading && !rate && <BoltLoader className="mx-auto" />}
        <DialogFooter>
          <DialogClose asChild>
            <Button variant="outline">{translator('Global.close')}</Button>
          </DialogClose>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

function Rates({ rate }: { rate: ReferenceRate }) {
  const translator = useTranslator();
  const figures = [
    // What the bank buys dollars for is what a guest's dollars sell at.
    [`${translator('Global.sale')} (USD → CRC)`, rate.purchase],
    [`${translator('Global.purchase')} (CRC → USD)`, rate.sale],
  ] as const;
  return (
    <>
      <dl className="grid grid-cols-2 gap-3">
        {figures.map(([label, amount]) => (
          <div key={label} className="rounded-md bg-muted/60 p-3 text-center">
            <dt className="text-muted-foreground text-sm">{label}</dt>
            <dd className="font-semibold text-xl">{formatCurrency(amount, 'CRC')}</dd>
          </div>
        ))}
      </dl>
      <p className="text-muted-foreground text-sm">
        {translator('Global.Updated')}: {rate.date ?? translator('Errors.dateNotAvailable')}
      </p>
    </>
  );
}
