/*
 * Brings members and PIN users into one shape, so that the tiles can treat them alike.
 */
import type { SimpleUser } from '../../session/operator';
import type { PublicMember } from '../members-service';
import type { Person } from '../person';

interface AnyAccount {
  id: string;
  name: string;
  person: Person;
  hasBiometricsEnrolled: boolean;
}

/** Whoever may take over the device: a member with a password, or a PIN user. */
export type Account = AnyAccount & ({ kind: 'member'; email: string } | { kind: 'simple' });

/**
 * Members come first, each group in the order given. A member's `id` differs from `person.id`,
 * which is the user id; a PIN user has one id for both.
 */
export const toAccounts = (members: PublicMember[], simpleUsers: SimpleUser[]): Account[] => [
  ...members.map(({ id, userId, email, fullName, hasBiometricsEnrolled }) => ({
    kind: 'member' as const,
    id,
    name: fullName,
    email,
    person: { kind: 'member' as const, id: userId },
    hasBiometricsEnrolled,
  })),
  ...simpleUsers.map(({ id, username, has_biometrics_enrolled }) => ({
    kind: 'simple' as const,
    id,
    name: username,
    person: { kind: 'simple' as const, id },
    hasBiometricsEnrolled: has_biometrics_enrolled,
  })),
];
