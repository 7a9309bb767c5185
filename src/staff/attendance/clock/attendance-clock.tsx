import { useTranslator } from '../../../i18n/language-context';
import { useBackendReachable } from '../../../platform/reachability';
import { Alert, AlertDescription } from '../../../ui/alert';
import { Dialog, DialogContent } from '../../../ui/dialog';
import { nearlyFullScreen } from '../../../ui/overlay';
import { SegmentedControl } from '../../../ui/segmented-control';
import type { Account } from '../../fast-switch/account';
import { besidePinKeypad } from '../../pin-keypad';
import type { AttendanceEvent } from '../attendance-log';
import { ClockHeader } from './clock-header';
import { credentialKey } from './credential-key';
import { CredentialStep } from './credential-step';
import { FaceStep } from './face-step';
import { type AttendanceClock as Clock, useAttendanceClock } from './use-attendance-clock';

/** The keypad floats outside the dialog, and is still part of it. */
const stayOpenForKeypad = (event: Event) => {
  const isKeypad = (event.target as Element).closest('[data-employee-secret-keyboard]');
  if (isKeypad) event.preventDefault();
};

type AttendanceClockProps = { account: Account; onClose: () => void };

/** Clocks somebody in or out on a device that everybody shares; who operates it stays the same. */
export function AttendanceClock({ account, onClose }: AttendanceClockProps) {
  const translator = useTranslator();
  const isReachable = useBackendReachable();
  const clock = useAttendanceClock(account, onClose);
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent
        {...(clock.usesCredential
          ? { className: besidePinKeypad, onInteractOutside: stayOpenForKeypad }
          : { className: `${nearlyFullScreen} flex flex-col p-4 sm:p-6` })}
      >
        <ClockHeader clock={clock} name={account.name} />
        <EventSwitch clock={clock} />
        {clock.usesCredential && clock.fallback && (
          <FallbackNotice reason={clock.fallback} kind={account.kind} />
        )}
        {!isReachable && (
          <Alert variant="destructive">
            <AlertDescription>{translator('Attendance.offline')}</AlertDescription>
          </Alert>
        )}
        {clock.error && (
          <Alert variant="destructive">
            <AlertDescription>{clock.error}</AlertDescription>
          </Alert>
        )}
        {clock.usesCredential ? (
          <CredentialStep
            clock={clock}
            account={account}
            isOffline={!isReachable}
            onClose={onClose}
          />
        ) : (
          <FaceStep clock={clock} kind={account.kind} isOffline={!isReachable} onClose={onClose} />
        )}
      </DialogContent>
    </Dialog>
  );
}

function EventSwitch({ clock }: { clock: Clock }) {
  const translator = useTranslator();
  return (
    <SegmentedControl.Root
      aria-label={translator('Attendance.markAttendance')}
      className="shrink-0"
      value={clock.event}
      disabled={clock.isLocked}
      onValueChange={(event) => event && clock.chooseEvent(event as AttendanceEvent)}
    >
      <SegmentedControl.Item value="clock_in">
        {translator('Attendance.clockIn')}
      </SegmentedControl.Item>
      <SegmentedControl.Item value="clock_out">
        {translator('Attendance.clockOut')}
      </SegmentedControl.Item>
    </SegmentedControl.Root>
  );
}

const FALLBACK_TEXTS = {
  noFace: 'Attendance.fallbackNoFace',
  noCamera: 'Attendance.fallbackNoCamera',
  failedAttempts: 'Attendance.fallbackFailedAttempts',
  serviceUnavailable: 'Attendance.fallbackServiceUnavailable',
} as const;

type FallbackNoticeProps = { reason: keyof typeof FALLBACK_TEXTS; kind: Account['kind'] };

function FallbackNotice({ reason, kind }: FallbackNoticeProps) {
  const translator = useTranslator();
  return (
    <Alert>
      <AlertDescription>
        {translator(FALLBACK_TEXTS[reason], { credential: translator(credentialKey(kind)) })}
      </AlertDescription>
    </Alert>
  );
}
