import { isAuthApiError } from '@supabase/supabase-js';
import { openSeparateClient } from '../../../data/separate-client';
import { simpleUserLoginService } from '../../../session/simple-user-login-service';
import type { Account } from '../../fast-switch/account';

/** Whether somebody is who they say they are. The device's own sign-in has no part in it. */
export async function verifyCredential(account: Account, secret: string): Promise<boolean> {
  if (!secret) return false;
  if (account.kind === 'member') return verifyPassword(account.person.id, account.email, secret);
  return (await simpleUserLoginService.loginSimpleUser(account.person.id, secret)) !== null;
}

async function verifyPassword(userId: string, email: string, password: string) {
  const client = openSeparateClient('mokara-clock-credential-check');
  try {
    const { data, error } = await client.auth.signInWithPassword({ email, password });
    // The password may be right before the account's address is confirmed.
    if (isAuthApiError(error) && error.status === 400 && error.code !== 'email_not_confirmed') {
      return false;
    }
    if (error) throw error;
    // Only this one: the member stays signed in on their own devices.
    await client.auth.signOut({ scope: 'local' }).catch(() => {});
    return data.user.id === userId;
  } finally {
    await client.auth.dispose();
  }
}
