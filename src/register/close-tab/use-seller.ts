import { within } from '../../platform/patience';
import { isQueryOnline } from '../../platform/reachability';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import { useOrganizationMembers } from '../../staff/use-organization-members';
import { useSimpleUsers } from '../../staff/use-simple-users';
import type { Tab } from '../../tabs/tab';
import type { SaleSeller } from '../../tabs/tab-server';
import { getSessionSeller, getTabServerName } from '../../tabs/tab-server';
import { comparedName, resolveSellerByName } from './sellers-service';

const PATIENCE_MS = 2_000;

/** Finds whom a sale is credited to: whoever is named on the tab, else whoever takes the money. */
export function useSeller() {
  const { user, profile, activeOperator } = useAuth();
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const { members } = useOrganizationMembers();
  const { data: simpleUsers = [] } = useSimpleUsers(organizationId, 'active');

  /** The device knows nearly everybody, so that a payment waits for no request. */
  const findColleague = (name: string): SaleSeller | undefined => {
    const isMeant = (known?: string | null) => comparedName(known) === comparedName(name);
    const member = members.find(
      (colleague) => isMeant(colleague.profile?.full_name) || isMeant(colleague.profile?.username),
    );
    if (member) return { type: 'member', userId: member.userId };
    const simpleUser = simpleUsers.find(({ username }) => isMeant(username));
    return simpleUser && { type: 'simple_user', simpleUserId: simpleUser.id };
  };

  return async (tab: Tab): Promise<SaleSeller | null> => {
    const cashier = getSessionSeller({ user, activeOperator });
    const session = { profile, activeOperator };
    const name = getTabServerName(tab, session);
    const isCashier = name === getTabServerName({}, session);
    if (!organizationId || !name || (cashier && isCashier)) return cashier;
    const colleague = findColleague(name);
    if (colleague || !isQueryOnline()) return colleague ?? cashier;
    try {
      return (await within(PATIENCE_MS, resolveSellerByName(organizationId, name))) ?? cashier;
    } catch (error) {
      console.warn('The seller was not found in time:', error);
      return cashier;
    }
  };
}
