import { useTranslator } from '../i18n/language-context';
import { getOperatorDisplayName } from '../session/operator';
import { useAuth } from '../session/use-auth';

/** Who counts: the PIN user, if one works on this device. */
export function useOperatorName() {
  const translator = useTranslator();
  const { activeOperator, profile } = useAuth();
  return getOperatorDisplayName({
    activeOperator,
    profile,
    fallback: translator('Settings.currentUser'),
  });
}
