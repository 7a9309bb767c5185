import { Clock as ClockIcon } from 'lucide-react';
import { useTranslator } from '../../../i18n/language-context';
import { DialogDescription, DialogHeader, DialogTitle } from '../../../ui/dialog';
import { formatMinutes } from '../format-minutes';
import type { AttendanceClock } from './use-attendance-clock';
import { useMinutesSince } from './use-last-mark';

/** Greets, says what is about to be marked, and how long ago the last mark was. */
export function ClockHeader({ clock, name }: { clock: AttendanceClock; name: string }) {
  const translator = useTranslator();
  const { event, isLoading, lastMark } = clock;
  const minutes = useMinutesSince(lastMark?.eventTime);
  const isArrival = event === 'clock_in';
  const greeting = isArrival ? 'Attendance.greetingClockIn' : 'Attendance.greetingClockOut';
  const welcome = isArrival ? 'Attendance.welcomeClockIn' : 'Attendance.welcomeClockOut';
  return (
    <DialogHeader className="pr-12">
      <DialogTitle className="flex items-center gap-2 leading-tight">
        <ClockIcon aria-hidden className="size-5 shrink-0 text-primary" />
        {isLoading ? translator('Global.loading') : translator(greeting, { name })}
      </DialogTitle>
      <DialogDescription className={isLoading ? 'animate-pulse' : undefined}>
        {translator(isLoading ? 'Global.loading' : welcome)}
      </DialogDescription>
      {minutes !== undefined && !isLoading && (
        <p className="text-muted-foreground text-sm">
          {translator('Attendance.lastMarkElapsed', { time: formatMinutes(minutes) })}
        </p>
      )}
    </DialogHeader>
  );
}
