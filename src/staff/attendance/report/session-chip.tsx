/*
 * Draws one session as a chip: clock-in, arrow, clock-out. Both ends go through Side, which shows
 * either the time with its badges or a text that says the mark is missing.
 */
import { ArrowRight } from 'lucide-react';
import { useLanguage } from '../../../i18n/language-context';
import { cn } from '../../../ui/cn';
import type { AttendanceMark } from '../attendance-log';
import type { AttendanceSession } from '../attendance-report';
import { formatMarkTime } from '../describe-mark';
import { EditedMarkBadge, PinMarkBadge } from '../mark-badge';

/** When somebody came and went; tinted if one of the two is missing. */
export function SessionChip({ session }: { session: AttendanceSession }) {
  const { translator } = useLanguage();
  // isIncomplete comes with the session and only tints the chip; the missing texts depend on the
  // marks themselves.
  const { clockIn, clockOut, isIncomplete, isNextDay } = session;
  return (
    <span
      className={cn(
        'inline-flex flex-wrap items-center gap-x-2 gap-y-1 rounded-md border px-2 py-1',
        isIncomplete && 'border-warning/50 bg-warning/12',
      )}
    >
      <Side mark={clockIn} missing={translator('Logs.noClockIn')} className="text-success" />
      <span className="inline-flex gap-2">
        <ArrowRight aria-hidden className="h-lh w-3.5 shrink-0 text-muted-foreground" />
        <Side mark={clockOut} missing={translator('Logs.noClockOut')} className="text-destructive">
          {isNextDay && (
            <span className="text-muted-foreground text-xs">{translator('Logs.nextDay')}</span>
          )}
        </Side>
      </span>
    </span>
  );
}

type SideProps = {
  mark: AttendanceMark | null;
  missing: string;
  className: string;
  children?: React.ReactNode;
};

/**
 * Without a mark Side returns early and drops its children, so the note about the next day appears
 * only beside a clock-out that exists. Both badges decide for themselves whether to show, and an
 * edited PIN mark carries the two together.
 */
function Side({ mark, missing, className, children }: SideProps) {
  const { userLanguage } = useLanguage();
  if (!mark) return <span className="text-warning italic">{missing}</span>;
  return (
    <span className="inline-flex flex-wrap items-center gap-1">
      <span className={cn('whitespace-nowrap', className)}>
        {formatMarkTime(mark.eventTime, userLanguage)}
      </span>
      {children}
      <PinMarkBadge mark={mark} />
      <EditedMarkBadge mark={mark} />
    </span>
  );
}
