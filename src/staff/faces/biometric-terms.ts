import type { Language } from '../../i18n/languages';
import { ENGLISH_TERMS } from './biometric-terms-english';
import { SPANISH_TERMS } from './biometric-terms-spanish';

export interface BiometricTerms {
  title: string;
  sections: { heading: string; paragraphs: string[] }[];
  signatureLabel: string;
  signaturePlaceholder: string;
  acceptTerms: string;
  continueButton: string;
  cancelButton: string;
}

/** Everybody is asked again after a change of the terms; it is the same in both languages. */
export const BIOMETRIC_TERMS_VERSION = '2026/08/11';

export const biometricTermsIn = (language: Language): BiometricTerms =>
  language === 'en' ? ENGLISH_TERMS : SPANISH_TERMS;
