import type { SimpleUser } from '../../session/operator';
import type { PublicMember } from '../members-service';

/** Whoever may take over the device: a member with a password, or a PIN user. */
export type Account =
  | { kind: 'member'; id: string; name: string; email: string }
  | { kind: 'simple'; id: string; name: string };

export const toAccounts = (members: PublicMember[], simpleUsers: SimpleUser[]): Account[] => [
  ...members.map(({ id, email, fullName }) => ({
    kind: 'member' as const,
    id,
    name: fullName,
    email,
  })),
  ...simpleUsers.map(({ id, username }) => ({ kind: 'simple' as const, id, name: username })),
];
