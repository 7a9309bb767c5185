import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { useSaveOrganization } from '../../session/use-save-organization';
import { notify } from '../../ui/notify';

/** Saves settings, and says when that failed: staff would go on with the old ones unawares. */
export function useSaveSetting(what: string, failure: TranslationKey = 'Errors.unexpectedError') {
  const translator = useTranslator();
  return useSaveOrganization(what, () => notify.error(translator(failure)));
}
