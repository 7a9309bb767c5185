/*
 * Renders one warning row for a session that lacks a side, with a button that accepts the proposed
 * mark. The row keeps no state and inserts nothing itself; a press only calls onAccept.
 */
import { useLanguage } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { formatMarkTime } from '../describe-mark';
import type { MissingMarkSuggestion } from './suggest-marks';

type MissingMarkBannerProps = {
  suggestion: MissingMarkSuggestion;
  disabled: boolean;
  onAccept: () => void;
};

export function MissingMarkBanner({ suggestion, disabled, onAccept }: MissingMarkBannerProps) {
  const { translator, userLanguage } = useLanguage();
  const lacksClockIn = suggestion.missingType === 'clock_in';
  // The time shown is that of the mark that exists, not the proposed one. For a lone clock-out at
  // 17:00 with a proposal of 16:00, the text carries 17:00.
  const time = formatMarkTime(suggestion.anchor.time, userLanguage);
  return (
    <li className="flex flex-wrap items-center justify-between gap-2 rounded-md border border-warning/50 bg-warning/12 px-3 py-2 text-sm text-warning">
      {translator(lacksClockIn ? 'Logs.missingClockInBefore' : 'Logs.missingClockOutAfter', {
        time,
      })}
      <Button type="button" variant="outline" size="sm" disabled={disabled} onClick={onAccept}>
        {translator(lacksClockIn ? 'Logs.addClockIn' : 'Logs.addClockOut')}
      </Button>
    </li>
  );
}
