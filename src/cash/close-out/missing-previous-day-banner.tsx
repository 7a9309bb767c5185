import { TriangleAlert } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { Button } from '../../ui/button';
import { toLocalDate } from '../close-out-dates';

type MissingPreviousDayBannerProps = {
  previousDate: string;
  onClosePreviousDay: (date: string) => void;
  onContinueCurrentDay: () => void;
};

/** Yesterday was forgotten. */
export function MissingPreviousDayBanner({
  previousDate,
  onClosePreviousDay,
  onContinueCurrentDay,
}: MissingPreviousDayBannerProps) {
  const translator = useTranslator();
  const { formatLongDate } = useDateFormatter();
  const date = formatLongDate(toLocalDate(previousDate));
  return (
    <section className="flex flex-wrap items-center gap-x-4 gap-y-3 rounded-lg border border-warning/40 bg-warning/10 px-4 py-3">
      <TriangleAlert aria-hidden className="size-5 shrink-0 text-warning" />
      <div className="min-w-0 flex-1 basis-64">
        <h2 className="font-medium text-sm">{translator('Cash.missingPreviousDayTitle')}</h2>
        <p className="text-muted-foreground text-sm">
          {translator('Cash.missingPreviousDayDesc', { date })}
        </p>
      </div>
      <div className="flex flex-wrap gap-2">
        <Button variant="outline" onClick={() => onClosePreviousDay(previousDate)}>
          {translator('Cash.closePreviousDay')}
        </Button>
        <Button variant="outline" onClick={onContinueCurrentDay}>
          {translator('Cash.continueCurrentDayClose')}
        </Button>
      </div>
    </section>
  );
}
