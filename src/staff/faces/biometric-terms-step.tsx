/*
 * Shows the terms and collects the consent to them: a typed name and a ticked box. Both live in
 * local state until the form is submitted, when useAcceptTerms stores them with the current
 * version of the terms. Success is handed to the parent, which replaces this step; a failure
 * leaves the form as it was. The texts of the agreement come in through terms, so this component
 * doesn't choose the language.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Checkbox } from '../../ui/checkbox';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { Label } from '../../ui/label';
import { notify } from '../../ui/notify';
import type { Person } from '../person';
import { BIOMETRIC_TERMS_VERSION, type BiometricTerms } from './biometric-terms';
import { useAcceptTerms } from './use-biometrics';

type BiometricTermsStepProps = {
  person: Person;
  terms: BiometricTerms;
  /**
   * Called after the consent has been stored, not at the press of the button.
   */
  onAccepted: () => void;
  onCancel: () => void;
};

export function BiometricTermsStep({
  person,
  terms,
  onAccepted,
  onCancel,
}: BiometricTermsStepProps) {
  const translator = useTranslator();
  const [signature, setSignature] = useState('');
  // The checkbox can report a state that is not a boolean, so the handler below counts nothing but
  // true as ticked.
  const [isChecked, setIsChecked] = useState(false);
  const { mutate: accept, isPending } = useAcceptTerms(person);
  // A signature of spaces doesn't count: "  " trims to an empty string. While a request is pending
  // this is false too, which prevents a second consent from the same form.
  const canAccept = isChecked && signature.trim() !== '' && !isPending;

  // Sends the signature as typed, without trimming, together with the version that is displayed
  // below the text.
  const submit = () =>
    accept(
      { version: BIOMETRIC_TERMS_VERSION, signature, checkboxChecked: isChecked },
      {
        onSuccess: () => {
          onAccepted();
          notify.success(translator('Settings.termsAcceptedSuccess'));
        },
        // The name and the tick stay in place, so the person can try again without filling in the
        // form anew.
        onError: () =>
          notify.error(translator('Global.error'), {
            description: translator('Errors.termsAcceptFailed'),
          }),
      },
    );
  return (
    <form
      className="flex min-h-0 grow flex-col gap-4"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page.
        event.preventDefault();
        // Repeats the condition of the submit button, so that no other way of submitting gets past
        // it. The cancel button has the type "button" and therefore never leads here.
        if (canAccept) submit();
      }}
    >
      <div className="min-h-40 grow overflow-y-auto rounded-md border p-4 text-sm">
        <div className="mx-auto grid max-w-prose gap-4">
          {terms.sections.map(({ heading, paragraphs }) => (
            <section key={heading} className="grid gap-1.5">
              <h3 className="font-semibold">{heading}</h3>
              {paragraphs.map((paragraph) => (
                <p key={paragraph}>{paragraph}</p>
              ))}
            </section>
          ))}
          <p className="text-right text-muted-foreground text-xs italic">
            v. {BIOMETRIC_TERMS_VERSION}
          </p>
        </div>
      </div>
      <Field id="biometric-signature" label={terms.signatureLabel} className="shrink-0">
        <Input
          id="biometric-signature"
          autoComplete="off"
          placeholder={terms.signaturePlaceholder}
          value={signature}
          onChange={({ target }) => setSignature(target.value)}
        />
      </Field>
      <div className="flex shrink-0 flex-wrap items-center justify-between gap-4">
        <div className="flex items-center gap-2">
          <Checkbox
            id="terms"
            checked={isChecked}
            onCheckedChange={(checked) => setIsChecked(checked === true)}
          />
          <Label htmlFor="terms" className="leading-snug">
            {terms.acceptTerms}
          </Label>
        </div>
        <div className="ml-auto flex gap-2">
          <Button type="button" variant="outline" disabled={isPending} onClick={onCancel}>
            {terms.cancelButton}
          </Button>
          <Button type="submit" disabled={!canAccept}>
            {isPending ? translator('Global.loading') : terms.continueButton}
          </Button>
        </div>
      </div>
    </form>
  );
}
