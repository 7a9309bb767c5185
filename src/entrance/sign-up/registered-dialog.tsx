/*
 * Shows the result of a finished sign-up: a notice about the confirmation mail if one has to be
 * opened, the data for signing in, and a warning to keep the identifier. It has no state of its
 * own and changes nothing; everything comes from the registration it is given. The way on is a
 * link to the sign-in page that carries the slug in its "org" parameter, from which the sign-in
 * form fills its first field.
 */
import { ArrowRight, CircleCheck, MailCheck, TriangleAlert } from 'lucide-react';
import { useRef } from 'react';
import { Link } from 'react-router';
import { useTranslator } from '../../i18n/language-context';
import { Alert, AlertDescription } from '../../ui/alert';
import { Button } from '../../ui/button';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import type { Registration } from './use-signup-wizard';

type RegisteredDialogProps = { registration: Registration; onClose: () => void };

/** Tells a new organization what it needs to know to sign in. */
export function RegisteredDialog({ registration, onClose }: RegisteredDialogProps) {
  const translator = useTranslator();
  // The password is not shown: the list only refers to the one chosen during registration.
  const { organizationName, organizationSlug, email, mustConfirm } = registration;
  // Points at the sign-in link in the footer, so that the focus can be put there once the dialog
  // opens.
  const goOn = useRef<HTMLAnchorElement>(null);
  // Open for as long as it is rendered, so the caller has to stop rendering it in onClose. Since
  // it starts open, a change reported by the dialog can only be a wish to close, and the new value
  // is not looked at.
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent
        className="max-w-md"
        onOpenAutoFocus={(event) => {
          // Keeps the dialog from choosing the first focus itself; otherwise its choice would
          // compete with the next line.
          event.preventDefault();
          // With the focus on the link, pressing Enter goes on to the sign-in.
          goOn.current?.focus();
        }}
      >
        <DialogHeader>
          <DialogTitle className="flex items-center gap-2 pr-10 leading-snug">
            <CircleCheck aria-hidden className="size-5 shrink-0 text-success" />
            {translator('Signup.organizationCreatedSuccessfully')}
          </DialogTitle>
          <DialogDescription>
            {translator('Signup.organizationCreatedCorrectly', { organizationName })}
          </DialogDescription>
        </DialogHeader>
        {mustConfirm && (
          <Alert>
            <MailCheck />
            <AlertDescription>{translator('Signup.openMailFirst', { email })}</AlertDescription>
          </Alert>
        )}
        <section className="grid gap-2 rounded-lg bg-muted p-4 text-sm">
          <p className="font-medium">{translator('Signup.toStartUsing')}</p>
          <ul className="grid list-disc gap-1 pl-5">
            <li>
              {translator('Signup.organizationIdentifier')} <strong>{organizationSlug}</strong>
            </li>
            <li>
              {translator('Signup.email')}: {email}
            </li>
            <li>
              {translator('Signup.password')}: {translator('Signup.passwordFromRegistration')}
            </li>
          </ul>
        </section>
        <section className="grid gap-2 rounded-lg border border-warning/40 bg-warning/10 p-4 text-sm">
          <p className="flex items-center gap-2 font-medium text-warning">
            <TriangleAlert aria-hidden className="size-4 shrink-0" />
            {translator('Signup.important')}
          </p>
          <p>{translator('Signup.rememberData')}</p>
          <ul className="grid list-disc gap-1 pl-5">
            <li>
              {translator('Signup.saveIdentifier')}{' '}
              <code className="inline-block rounded bg-muted px-1">{organizationSlug}</code>
            </li>
            <li>{translator('Signup.identifierNeeded')}</li>
          </ul>
        </section>
        <DialogFooter>
          <Button type="button" variant="outline" onClick={onClose}>
            {translator('Signup.close')}
          </Button>
          <Button asChild>
            <Link ref={goOn} to={`/auth?org=${encodeURIComponent(organizationSlug)}`}>
              {translator('Signup.goToSignIn')}
              <ArrowRight />
            </Link>
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
