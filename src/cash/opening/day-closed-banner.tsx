import { TriangleAlert } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { lazyPart } from '../../ui/lazy-page';
import type { DayOpeningStatus } from './use-day-opening-status';

const OpenDayDialog = lazyPart('OpenDayDialog', () => import('./open-day-dialog'));

/** Says why nothing can be charged, with the way out of it. */
export function DayClosedBanner({ status }: { status: DayOpeningStatus }) {
  const translator = useTranslator();
  const [isOpening, setIsOpening] = useState(false);
  const { isFirstOpening } = status;
  return (
    <section className="flex flex-wrap items-center gap-x-4 gap-y-2 rounded-lg border border-warning/40 bg-warning/10 px-4 py-3">
      <TriangleAlert aria-hidden className="size-5 shrink-0 text-warning" />
      <div className="min-w-0 flex-1 basis-64">
        <h2 className="font-medium text-sm">
          {translator(isFirstOpening ? 'Cash.dayNotStartedTitle' : 'Cash.dayClosedTitle')}
        </h2>
        <p className="text-muted-foreground text-sm">
          {translator(
            isFirstOpening ? 'Cash.dayNotStartedDescription' : 'Cash.dayClosedDescription',
          )}
        </p>
      </div>
      <Button onClick={() => setIsOpening(true)}>{translator('Cash.openDay')}</Button>
      {isOpening && <OpenDayDialog status={status} onClose={() => setIsOpening(false)} />}
    </section>
  );
}
