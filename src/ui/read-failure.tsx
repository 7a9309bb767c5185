import { CloudOff } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslator } from '../i18n/language-context';
import { useBackendReachable } from '../platform/reachability';
import { Button } from './button';
import { Spinner } from './spinner';
import { StateMessage } from './state-message';

type ReadFailureProps = {
  title?: ReactNode;
  text?: ReactNode;
  onRetry?: () => void;
  /** For records that are read again by themselves, while this stays. */
  isRetrying?: boolean;
};

/** In place of records that could not be read: nobody should take them for an empty list. */
export function ReadFailure({ title, text, onRetry, isRetrying }: ReadFailureProps) {
  const translator = useTranslator();
  const isReachable = useBackendReachable();
  const reason = translator(isReachable ? 'Errors.unexpectedError' : 'Errors.connectionFailed');
  return (
    <StateMessage
      tone="destructive"
      icon={<CloudOff />}
      title={title ?? reason}
      text={text ?? (title && reason)}
    >
      {onRetry && (
        <Button type="button" variant="outline" disabled={isRetrying} onClick={() => onRetry()}>
          {isRetrying && <Spinner />}
          {translator('Global.retry')}
        </Button>
      )}
    </StateMessage>
  );
}
