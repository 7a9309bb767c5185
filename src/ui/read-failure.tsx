import type { ReactNode } from 'react';
import { useTranslator } from '../i18n/language-context';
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
  return (
    <StateMessage
      tone="destructive"
      title={title ?? translator('Errors.unexpectedError')}
      text={text}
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
