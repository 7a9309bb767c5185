/*
 * Provides the hooks that log, correct, delete and add marks. Each one gives useAttendanceChange
 * its service call, the text for a failure and a line for the log. The shared hook runs the
 * change, shows a notice if it fails and passes the error on to the caller.
 */
import { queryKeys } from '../../data/query-keys';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { errorCode } from '../../platform/failures';
import { useAuthStore } from '../../session/auth-store';
import { notify } from '../../ui/notify';
import { useStaffChange } from '../use-staff-change';
import {
  attendanceLogsService,
  type ClockEvent,
  type ManualMark,
  type MarkChange,
} from './attendance-logs-service';

const IS_FORBIDDEN = '42501';

/** A change of the marks. A failure is told here, so that callers need only stop. */
function useAttendanceChange<Values, Result>(
  change: (values: Values, organizationId: string) => Promise<Result>,
  failed: TranslationKey,
  inTheLog: string,
) {
  const translator = useTranslator();
  const { mutateAsync } = useStaffChange(
    change,
    [queryKeys.attendanceLogsAll, queryKeys.lastAttendanceLogsAll],
    inTheLog,
  );
  return async (values: Values) => {
    try {
      return await mutateAsync(values);
    } catch (error) {
      // A refusal gets the same text for each kind of change; other failures get the text that
      // belongs to the action.
      const isForbidden = errorCode(error) === IS_FORBIDDEN;
      notify.error(translator('Global.error'), {
        description: translator(isForbidden ? 'Errors.actionNotAllowed' : failed),
        duration: 5000,
      });
      // Without this the promise would resolve after a failure. The mark editor would then treat
      // the mark as written and go on to the next, where now it stops and keeps the rest as a
      // draft.
      throw error;
    }
  };
}

export const useLogAttendance = () =>
  useAttendanceChange(
    (event: ClockEvent, organizationId) => attendanceLogsService.logEvent(organizationId, event),
    'Errors.attendanceLogFailed',
    'Error logging attendance:',
  );

export const useUpdateMark = () =>
  useAttendanceChange(
    (mark: MarkChange, organizationId) => attendanceLogsService.updateLog(organizationId, mark),
    'Errors.attendanceUpdateFailed',
    'Error updating attendance log:',
  );

export const useDeleteMark = () =>
  useAttendanceChange(
    (mark: { id: string; note: string }, organizationId) =>
      attendanceLogsService.deleteLog(organizationId, mark),
    'Errors.attendanceDeleteFailed',
    'Error deleting attendance log:',
  );

export const useAddMark = () =>
  useAttendanceChange(
    (mark: ManualMark, organizationId) => {
      // Read from the store at the moment of the call, so the user is the one signed in then, not
      // at the last render.
      const user = useAuthStore.getState().user;
      // Carries the code of a refusal, so that a missing user is told as an action that is not
      // allowed.
      if (!user) throw Object.assign(new Error('Not authenticated'), { code: IS_FORBIDDEN });
      return attendanceLogsService.addManualLog(organizationId, user.id, mark);
    },
    'Errors.attendanceManualAddFailed',
    'Error adding manual attendance log:',
  );
