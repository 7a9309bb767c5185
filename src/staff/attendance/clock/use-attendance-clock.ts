import { useEffect, useRef, useState } from 'react';
import { knownReason } from '../../../i18n/describe-failure';
import { useTranslator } from '../../../i18n/language-context';
import { generateUuid } from '../../../platform/uuid';
import { isMemberNeeded } from '../../../session/member-access';
import { PinPaused } from '../../../session/pin-pause';
import { notify } from '../../../ui/notify';
import { faceApi } from '../../faces/face-api';
import { getBiometricErrorKey } from '../../faces/face-failures';
import type { Account } from '../../fast-switch/account';
import type { AttendanceEvent } from '../attendance-log';
import { useLogAttendance } from '../use-attendance-changes';
import { useLastMark } from './use-last-mark';
import { verifyCredential } from './verify-credential';

/** Why a PIN or password is asked for in place of a face. */
export type ClockFallbackReason = 'noFace' | 'noCamera' | 'failedAttempts' | 'serviceUnavailable';

const FACE_MATCH_MAX_ATTEMPTS = 3;

const eventAfter = (last: { eventType: AttendanceEvent } | null) =>
  last?.eventType === 'clock_in' ? 'clock_out' : 'clock_in';

/** One clock-in or clock-out of one person, from the proof to the mark. */
export function useAttendanceClock(account: Account, onClose: () => void) {
  const { person, hasBiometricsEnrolled } = account;
  const translator = useTranslator();
  const log = useLogAttendance();
  const { lastMark, isLoading, findNewer } = useLastMark(person);
  const [chosenEvent, setChosenEvent] = useState<AttendanceEvent | null>(null);
  const [error, setError] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  const [misses, setMisses] = useState(0);
  const [usesCredential, setUsesCredential] = useState(!hasBiometricsEnrolled);
  const [fallback, setFallback] = useState<ClockFallbackReason | null>(
    hasBiometricsEnrolled ? null : 'noFace',
  );
  const event = chosenEvent ?? eventAfter(lastMark);

  const isRunning = useRef(false);
  // The proof may arrive after somebody thought better of it.
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  const markIds = useRef({ clock_in: generateUuid(), clock_out: generateUuid() });

  const attempt = async (work: () => Promise<void>) => {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsBusy(true);
    setError('');
    await work();
    isRunning.current = false;
    setIsBusy(false);
  };

  const record = async (proof: {
    verificationMethod: 'face' | 'pin';
    confidenceScore?: number;
  }) => {
    const newer = chosenEvent ? null : await findNewer();
    if (!isOpen.current) return;
    if (newer && eventAfter(newer) !== event) {
      // Somebody who came twice would seem never to have left.
      setError(
        translator(
          newer.eventType === 'clock_in'
            ? 'Attendance.welcomeClockOut'
            : 'Attendance.welcomeClockIn',
        ),
      );
      return;
    }
    // If only the answer is lost, the last mark is this one, and would propose the opposite.
    setChosenEvent(event);
    try {
      await log({ id: markIds.current[event], person, eventType: event, ...proof });
    } catch {
      return; // Told already; the person can try again.
    }
    notify.success(
      translator(event === 'clock_in' ? 'Attendance.successClockIn' : 'Attendance.successClockOut'),
    );
    if (isOpen.current) onClose();
  };

  const fallBack = (reason: ClockFallbackReason) => {
    setFallback(reason);
    setUsesCredential(true);
  };

  const miss = (text: string) => {
    const count = misses + 1;
    setMisses(count);
    if (count >= FACE_MATCH_MAX_ATTEMPTS) {
      fallBack('failedAttempts');
      return;
    }
    const attemptCount = translator('Attendance.attemptCount', {
      count: String(count),
      max: String(FACE_MATCH_MAX_ATTEMPTS),
    });
    setError(`${text} ${attemptCount}`);
  };

  const explainSearch = (failure: unknown) => {
    console.error('[AttendanceClockModal] Error:', failure);
    const key = getBiometricErrorKey(failure, 'verify');
    if (key === 'Errors.faceNotEnrolled') fallBack('noFace');
    else if (key === 'Errors.connectionFailed' || key === 'Errors.serviceUnavailable') {
      fallBack('serviceUnavailable');
    } else miss(translator(key));
  };

  const tryFace = (picture: Blob) =>
    attempt(async () => {
      const found = await faceApi.searchFace(picture, person).catch(explainSearch);
      if (!found) return;
      if (found.matched) {
        await record({ verificationMethod: 'face', confidenceScore: found.similarity });
      } else miss(translator('Attendance.faceNotRecognized'));
    });

  const explainCheck = (failure: unknown) => {
    if (failure instanceof PinPaused) {
      return translator('FastSwitch.pinPaused', { minutes: String(failure.minutes) });
    }
    if (isMemberNeeded(failure)) return translator('FastSwitch.memberFirst');
    console.error('[AttendanceClockModal] Credential error:', failure);
    return translator(knownReason(failure) ?? 'Attendance.verifyError');
  };

  /** `onRefused` empties the field. */
  const tryCredential = (secret: string, onRefused: () => void) =>
    attempt(async () => {
      const refuse = (text: string) => {
        setError(text);
        onRefused();
      };
      let isVerified: boolean;
      try {
        isVerified = await verifyCredential(account, secret);
      } catch (failure) {
        refuse(explainCheck(failure));
        return;
      }
      if (isVerified) await record({ verificationMethod: 'pin' });
      else {
        refuse(
          translator(
            account.kind === 'simple' ? 'FastSwitch.incorrectPin' : 'FastSwitch.incorrectPassword',
          ),
        );
      }
    });

  const changeMode = (toCredential: boolean) => {
    setUsesCredential(toCredential);
    setError('');
  };

  return {
    event,
    chooseEvent: (chosen: AttendanceEvent) => {
      setChosenEvent(chosen);
      setError('');
    },
    lastMark,
    isLoading,
    isBusy,
    isLocked: isBusy || isLoading,
    error,
    clearError: () => setError(''),
    fallback,
    usesCredential,
    changeMode,
    dropFace: () => fallBack('noCamera'),
    tryFace,
    tryCredential,
  };
}

export type AttendanceClock = ReturnType<typeof useAttendanceClock>;
