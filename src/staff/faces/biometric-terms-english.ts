/*
 * Holds the English wording of the biometric terms as plain data, without logic. biometricTermsIn
 * returns it for the language 'en', and the enrollment dialog passes it to the terms step. That
 * step renders the sections in the order of the array, then the signature field, the checkbox and
 * the buttons with the labels given at the end. The title is used by the dialog itself, as its
 * heading until there is consent.
 */
import type { BiometricTerms } from './biometric-terms';

/**
 * A change of wording here has no effect on consents already given: those are compared with
 * BIOMETRIC_TERMS_VERSION, which must change as well before people are asked again, as section 8
 * announces. The numbers are part of the headings, so a section that is added or moved needs its
 * neighbours renumbered by hand. Headings serve as React keys among the sections, and paragraphs
 * as keys within their section, so neither may repeat there. The placeholder is just a sample in
 * the empty field and is never submitted as a signature.
 */
export const ENGLISH_TERMS: BiometricTerms = {
  title: 'TERMS AND CONDITIONS OF USE: BIOMETRICS AND ATTENDANCE CONTROL',
  sections: [
    {
      heading: '1. Introduction and Purpose',
      paragraphs: [
        'These terms govern the biometric registration and the attendance control of Mokara. They add to the general terms of use and the privacy policy of Mokara.',
      ],
    },
    {
      heading: '2. Definitions',
      paragraphs: [
        'Organization: the business that uses Mokara and decides about the data of its staff (the data controller).',
        'User: the person whose face is registered and who marks their attendance.',
        'Administrator: the person authorized by the organization to register the faces of others.',
        'Facial vector or face ID: an irreversible mathematical representation of a face, made and compared by an outside service. The face cannot be rebuilt from it.',
      ],
    },
    {
      heading: '3. Description of the Functionality',
      paragraphs: [
        'Enrollment: an authorized administrator takes a live photo of the user, from which the facial vector is made.',
        'Verification: the user picks their profile on the switch screen, and a live photo confirms the clock-in or clock-out that was selected.',
        'Whoever prefers not to register their face, or cannot be recognized, marks their attendance with their PIN or password.',
      ],
    },
    {
      heading: '4. Privacy and Data Processing',
      paragraphs: [
        'Photos are not kept: each one is sent once for its analysis and then discarded.',
        'Only the face ID, the date of its registration, who registered it, and the attendance events (date, time, type and confidence) are stored.',
        'The analysis is done by a cloud face-recognition subprocessor, Amazon Rekognition of Amazon Web Services.',
        'All data travels over encrypted connections.',
      ],
    },
    {
      heading: '5. Responsibilities of the Organization (Data Controller)',
      paragraphs: [
        'To obtain the free, prior, express and informed consent of each user before any capture.',
        'To follow the rules on labour and on the protection of personal data that apply to it.',
        'To use the camera only in suitable places, and never where people expect privacy.',
        'To delete the record of whoever withdraws their consent or leaves the organization.',
      ],
    },
    {
      heading: '6. Responsibilities of Mokara (Data Processor)',
      paragraphs: [
        'To process the data for attendance control only, and for no other purpose.',
        'To respect the right to be forgotten: deleting a record orders the subprocessor to destroy the face ID.',
        'To remove the local references to that face ID with the same deletion.',
      ],
    },
    {
      heading: '7. Availability, Accuracy, and Limitation of Liability',
      paragraphs: [
        'A strict confidence threshold is applied (typically above 90 %), without a guarantee against wrong results.',
        'The functionality needs an internet connection and the service of the subprocessor.',
        'Mokara is not liable for attempts to deceive the recognition with photos, videos or masks.',
      ],
    },
    {
      heading: '8. Modifications and Contact',
      paragraphs: [
        'Mokara may change these terms, and then asks for consent again. Questions: privacidad@mokara.example.',
      ],
    },
  ],
  signatureLabel: 'Signature (Enter your name to accept)',
  signaturePlaceholder: 'María Rodríguez Vargas',
  acceptTerms: 'I have read and accept the terms and conditions.',
  continueButton: 'Accept and continue',
  cancelButton: 'Cancel',
};
