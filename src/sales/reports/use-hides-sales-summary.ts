import { useAuthStore } from '../../session/auth-store';
import { isSimpleUserOperator } from '../../session/operator';
import { useOrganizationContext } from '../../session/organization-context';
import { usePermissions } from '../../session/use-permissions';

/** An owner may keep the evening's total from those who work it. */
export function useHidesSalesSummary() {
  const operator = useAuthStore((state) => state.activeOperator);
  const { hasAnyRole } = usePermissions();
  const { settings } = useOrganizationContext().currentOrganization ?? {};
  const isStaff = isSimpleUserOperator(operator) || hasAnyRole(['cashier', 'manager']);
  return settings?.allowSalesSummaryVisualization === false && isStaff;
}
