import type { ReactNode } from 'react';
import { useTranslator } from '../i18n/language-context';
import { Button } from './button';
import { StateMessage } from './state-message';

type ReadFailureProps = { title?: ReactNode; text?: ReactNode; onRetry?: () => void };

/** In place of records that could not be read: nobody should take them for an empty list. */
export function ReadFailure({ title, text, onRetry }: ReadFailureProps) {
  const translator = useTranslator();
  return (
    <StateMessage
      tone="destructive"
      title={title ?? translator('Errors.unexpectedError')}
      text={text}
    >
      {onRetry && (
        <Button type="button" variant="outline" onClick={() => onRetry()}>
          {translator('Global.retry')}
        </Button>
      )}
    </StateMessage>
  );
}
