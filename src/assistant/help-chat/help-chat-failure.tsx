/*
 * Shows an error of the chat as an alert, with its text, any details and the button that fits its
 * code. Codes in RETRYABLE_HELP_CHAT_ERRORS offer another try and sessionExpired leads to the
 * login, while notConfigured and endpointNotFound get no button.
 */
import { CircleAlert } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { exitToLogin } from '../../staff/fast-switch/exit-to-login';
import { Button } from '../../ui/button';
import {
  HELP_CHAT_ERROR_TEXT_KEYS,
  type HelpChatError,
  RETRYABLE_HELP_CHAT_ERRORS,
} from './help-chat-errors';

/** Why there is no reply, and what may help. */
export function HelpChatFailure({ error, retry }: { error: HelpChatError; retry: () => void }) {
  const translator = useTranslator();
  // classifyHelpChatError adds details to badRequest alone, so other codes fall back to an empty
  // list. Each detail is also its own React key below, which is why repeated ones are first
  // removed through a Set.
  const { code, details = [] } = error;
  return (
    <div
      role="alert"
      className="mx-3 mb-3 flex shrink-0 gap-2 rounded-lg bg-destructive/10 p-3 text-sm"
    >
      <CircleAlert aria-hidden className="mt-0.5 size-4 shrink-0 text-destructive" />
      <div className="grid justify-items-start gap-2">
        <p>{translator(HELP_CHAT_ERROR_TEXT_KEYS[code])}</p>
        {details.length > 0 && (
          <ul className="list-disc pl-4">
            {[...new Set(details)].map((detail) => (
              <li key={detail}>{detail}</li>
            ))}
          </ul>
        )}
        {RETRYABLE_HELP_CHAT_ERRORS.has(code) && (
          <Button variant="outline" size="sm" onClick={retry}>
            {translator('Global.retry')}
          </Button>
        )}
        {code === 'sessionExpired' && (
          <Button variant="outline" size="sm" onClick={exitToLogin}>
            {translator('Global.goToLogin')}
          </Button>
        )}
      </div>
    </div>
  );
}
