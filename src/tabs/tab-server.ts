import {
  type ActiveOperator,
  getOperatorDisplayName,
  isSimpleUserOperator,
} from '../session/operator';
import type { Tab } from './tab';

export type SaleSeller =
  { type: 'member'; userId: string } | { type: 'simple_user'; simpleUserId: string };

type Operator = ActiveOperator | null | undefined;
type Names = { full_name?: string | null; username?: string | null };

/** Whoever works the device, as the seller of a sale. */
export function getSessionSeller({
  user,
  activeOperator,
}: {
  user: { id: string } | null | undefined;
  activeOperator: Operator;
}): SaleSeller | null {
  if (!user || !activeOperator) return null;
  if (isSimpleUserOperator(activeOperator)) {
    return { type: 'simple_user', simpleUserId: activeOperator.id };
  }
  return activeOperator.type === 'member' ? { type: 'member', userId: user.id } : null;
}

/** Who serves a tab: the person named on it, or else whoever works the device. */
export function getTabServerName(
  tab: Pick<Tab, 'serverName'>,
  { profile, activeOperator }: { profile: Names | null | undefined; activeOperator: Operator },
): string | undefined {
  const named = tab.serverName?.trim();
  if (named || !activeOperator) return named || undefined;
  return getOperatorDisplayName({ activeOperator, profile, fallback: '' }) || undefined;
}
