import { useOrganizationContext } from '../session/organization-context';
import { useCurrency } from '../session/use-organization';

/** What the restaurant has decided about counting its money. */
export function useCountSettings() {
  const { currentOrganization } = useOrganizationContext();
  return {
    currency: useCurrency().currentCurrency,
    /** Off where the one who counts must not know what should be there. */
    isExpectedShown: currentOrganization?.settings.showExpectedCash !== false,
  };
}
