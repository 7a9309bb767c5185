import { useOrganizationContext } from '../../session/organization-context';
import { usePermissions } from '../../session/use-permissions';

/** An owner may keep the evening's total from those who work it. */
export function useHidesSalesSummary() {
  const { hasAnyRole } = usePermissions();
  const { settings } = useOrganizationContext().currentOrganization ?? {};
  return settings?.allowSalesSummaryVisualization === false && hasAnyRole(['cashier', 'manager']);
}
