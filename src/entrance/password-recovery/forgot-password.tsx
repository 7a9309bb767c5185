/*
 * Lets someone who can't sign in ask for a recovery mail by giving an organization and an email.
 * The form checks nothing itself: both texts go unchanged to requestRecoveryLink, which answers
 * null or a refusal. That answer becomes one message under the fields, and the fields keep their
 * contents so that a typing error can be corrected.
 */
import { Building2 } from 'lucide-react';
import { type FormEvent, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { TextField } from '../sign-in/text-field';
import { RecoveryPage } from './recovery-page';
import { requestRecoveryLink } from './request-link';

export function ForgotPassword() {
  const translator = useTranslator();
  const [organization, setOrganization] = useState('');
  const [email, setEmail] = useState('');
  // Success and failure share one value, so they can't both be shown. The flag also picks the
  // role: an alert for errors, a status for the success note.
  const [message, setMessage] = useState<{ text: string; isError: boolean } | null>(null);
  const [isSending, setIsSending] = useState(false);

  const submit = async (event: FormEvent) => {
    event.preventDefault();
    // While a request is running, a further submit is dropped, so that it does not ask for a
    // second mail.
    if (isSending) return;
    setIsSending(true);
    setMessage(null);
    // A blank organization, for example, comes back as the key Errors.organizationIdRequired and
    // is translated here; a refusal holding text is shown word for word.
    const refusal = await requestRecoveryLink(organization, email);
    setIsSending(false);
    setMessage(
      refusal
        ? { text: 'key' in refusal ? translator(refusal.key) : refusal.text, isError: true }
        : { text: translator('Auth.resetPasswordSuccess'), isError: false },
    );
  };

  return (
    <RecoveryPage title={translator('Auth.resetPasswordTitle')}>
      <form noValidate onSubmit={submit} className="grid gap-5">
        <TextField
          label={
            <span className="flex items-center gap-2">
              <Building2 aria-hidden className="size-4" />
              {translator('Global.organizationID')}
            </span>
          }
          hint={translator('Global.enterOrganizationID')}
          placeholder={translator('Global.myOrganizationPlaceholder')}
          autoComplete="organization"
          autoCapitalize="none"
          spellCheck={false}
          value={organization}
          onChange={setOrganization}
        />
        <TextField
          label={translator('Global.email')}
          placeholder="ana@example.com"
          type="email"
          autoComplete="email"
          value={email}
          onChange={setEmail}
          disabled={isSending}
        />
        {message && (
          <p
            role={message.isError ? 'alert' : 'status'}
            className={cn(
              'text-center text-sm',
              message.isError ? 'text-destructive' : 'text-muted-foreground',
            )}
          >
            {message.text}
          </p>
        )}
        <Button type="submit" size="lg" disabled={isSending}>
          {translator(isSending ? 'Settings.sending' : 'Auth.sendResetLink')}
        </Button>
      </form>
    </RecoveryPage>
  );
}
