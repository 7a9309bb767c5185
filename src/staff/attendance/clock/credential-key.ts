import type { Account } from '../../fast-switch/account';

/** What proves who somebody is, as a word in a sentence. */
export const credentialKey = (kind: Account['kind']) =>
  kind === 'simple' ? 'Attendance.credentialPin' : 'Attendance.credentialPassword';
