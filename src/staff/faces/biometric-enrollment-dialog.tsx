/*
 * Shows one dialog with two steps: the terms to sign, then the registration of faces. Which one
 * appears follows from hasConsent, worked out on each render from the staff list's flag, the last
 * accepted version and an acceptance made in this dialog. The terms step reports through
 * onAccepted, and the dialog moves on without being reopened.
 */
import { useState } from 'react';
import { useLanguage } from '../../i18n/language-context';
import { Dialog, DialogContent, DialogDescription, DialogTitle } from '../../ui/dialog';
import { nearlyFullScreen } from '../../ui/overlay';
import { PageLoading } from '../../ui/page-loading';
import type { Person } from '../person';
import { BIOMETRIC_TERMS_VERSION, biometricTermsIn } from './biometric-terms';
import { BiometricTermsStep } from './biometric-terms-step';
import { FacesStep } from './faces-step';
import { useConsentVersion } from './use-biometrics';

type BiometricEnrollmentDialogProps = {
  person: Person;
  name: string;
  /** As the list of staff has it; a consent to older terms counts no more. */
  hasAcceptedTerms: boolean;
  onClose: () => void;
};

/** Registers somebody's face, after they have read and signed what that means. */
export function BiometricEnrollmentDialog({
  person,
  name,
  hasAcceptedTerms,
  onClose,
}: BiometricEnrollmentDialogProps) {
  const { translator, userLanguage } = useLanguage();
  const terms = biometricTermsIn(userLanguage);
  const { data: version, isPending } = useConsentVersion(person);
  // Lets the next step appear at once, before the flag from the parent or the loaded version has
  // caught up.
  const [acceptedNow, setAcceptedNow] = useState(false);
  // The versions must be equal: a consent to another version, or none at all (null), leads back to
  // the terms.
  const hasConsent = acceptedNow || (hasAcceptedTerms && version === BIOMETRIC_TERMS_VERSION);

  const content = () => {
    // Comes first because the version is still unknown while loading, and somebody who has already
    // signed would briefly see the terms.
    if (isPending) return <PageLoading />;
    if (hasConsent) return <FacesStep person={person} />;
    return (
      <BiometricTermsStep
        person={person}
        terms={terms}
        onAccepted={() => setAcceptedNow(true)}
        onCancel={onClose}
      />
    );
  };
  const title = hasConsent ? translator('Settings.biometricModalTitle') : terms.title;
  // The dialog is open for as long as the parent renders it, so closing means calling onClose. The
  // description exists only with consent; before that, aria-describedby is cleared so that it
  // doesn't point to a missing element.
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent
        {...(!hasConsent && { 'aria-describedby': undefined })}
        className={`${nearlyFullScreen} flex flex-col p-4 sm:p-6`}
      >
        <DialogTitle className="pr-12 leading-tight">
          {isPending ? translator('Global.loading') : title}
        </DialogTitle>
        {hasConsent && (
          <DialogDescription>
            {translator('Settings.biometricModalDesc', {
              name: name || translator('Global.unknown'),
            })}
          </DialogDescription>
        )}
        {content()}
      </DialogContent>
    </Dialog>
  );
}
