import type { AppRole } from '../../session/permissions';
import { type MemberLookup, membersService, normalizeEmail } from '../members-service';

/** What the form hands over. Whoever has an account needs no password. */
export interface MemberFormValues {
  email: string;
  password: string;
  fullName: string;
  role: AppRole;
}

export interface CreateMemberResult {
  id: string;
  email: string;
  /** An account that was there already joined, or came back. */
  reactivated: boolean;
}

/** Said in the language of whoever adds them. */
export class AlreadyMember extends Error {}

/** Adds somebody to an organization: with the account they have, or with a new one. */
export async function createOrReactivateMember(
  organizationId: string,
  invitedBy: string,
  { password, fullName, role, ...form }: MemberFormValues,
): Promise<CreateMemberResult> {
  const email = normalizeEmail(form.email);
  const known = await membersService.resolveMemberByEmail(email, organizationId);
  if (known.membershipStatus === 'active') {
    throw new AlreadyMember('User is already an active member of this organization');
  }
  if (known.membershipStatus === 'inactive' && known.membershipId) {
    const { id } = await membersService.reactivateMembership(known.membershipId, role);
    return { id, email, reactivated: true };
  }

  const openAccount = async () => {
    if (!password.trim()) throw new Error('Password is required for new users');
    return membersService.createNewUser(email, password, fullName, organizationId, invitedBy);
  };
  const newUserId = accountOf(known) ? null : await openAccount();
  const userId =
    newUserId ??
    accountOf(known) ??
    accountOf(await membersService.resolveMemberByEmail(email, organizationId));
  if (!userId) throw new Error('User exists but profile not found');
  const { id } = await membersService.createMembership(userId, organizationId, role);
  return { id, email, reactivated: newUserId === null };
}

const accountOf = ({ found, userId }: MemberLookup) => (found ? userId : null);
