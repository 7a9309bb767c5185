import type { Translator } from '../../../i18n/translate';

/** What every report says about whose it is. */
export type ReportFrame = {
  organizationName: string;
  currency: string;
  language: string;
  translator: Translator;
};
