import { useTranslator } from '../../../i18n/language-context';
import type { checkMarks } from './check-marks';

/** What keeps the marks from being saved, and what the report will still find missing. */
export function MarkWarnings({ checks }: { checks: ReturnType<typeof checkMarks> }) {
  const translator = useTranslator();
  const error =
    (checks.isInFuture && 'Logs.futureTimeNotAllowed') ||
    (checks.isInvalid && 'Logs.invalidDateTime');
  const warning =
    (checks.hasTwoClockIns && 'Logs.consecutiveClockInsWarning') ||
    (checks.hasTwoClockOuts && 'Logs.consecutiveClockOutsWarning');
  return (
    <>
      {warning && <p className="text-sm text-warning">{translator(warning)}</p>}
      {error && (
        <p role="alert" className="text-destructive text-sm">
          {translator(error)}
        </p>
      )}
    </>
  );
}
