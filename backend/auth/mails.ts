import { Refusal } from '../http/answers';
import { sendMail } from '../outbox';
import type { Project } from '../project';
import type { Account } from './accounts';
import { hashSecret, newSecret } from './secrets';

export type Purpose = 'signup' | 'recovery';

const WORDS = {
  signup: {
    subject: 'Confirm your account · Confirma tu cuenta',
    text: 'Open this address to confirm your account. Abre esta dirección para confirmar tu cuenta.',
    failure: 'Error sending confirmation email',
  },
  recovery: {
    subject: 'Choose a new password · Elige una contraseña nueva',
    text: 'Open this address within an hour to choose a new password. Abre esta dirección dentro de una hora para elegir una contraseña nueva.',
    failure: 'Error sending recovery email',
  },
};

/** A mail with an address that signs in once, and then leads to `redirectTo`. */
export async function sendLink(
  project: Project,
  account: Account,
  purpose: Purpose,
  redirectTo: string,
) {
  const token = newSecret();
  await project.owner.query(
    'insert into auth.mail_tokens (hash, user_id, purpose) values ($1, $2, $3)',
    [hashSecret(token), account.id, purpose],
  );
  const link = new URL('/auth/v1/verify', project.url);
  link.search = String(new URLSearchParams({ token, type: purpose, redirect_to: redirectTo }));
  const { subject, text, failure } = WORDS[purpose];
  await sendMail(project, { to: [account.email], subject, text: `${text}\n\n${link}` }).catch(
    (error) => {
      console.error(failure, error);
      throw new Refusal(500, { code: 'unexpected_failure', message: failure });
    },
  );
}

/** Whose link it was; undefined for an unknown, used or outdated one. */
export async function redeemLink(project: Project, token: string, purpose: string) {
  const { rows } = await project.owner.query<{ user_id: string; in_time: boolean }>(
    `delete from auth.mail_tokens where hash = $1 and purpose = $2
     returning user_id, created_at > now() - case purpose
       when 'recovery' then interval '1 hour' else interval '1 day' end as in_time`,
    [hashSecret(token), purpose],
  );
  return rows[0]?.in_time ? rows[0].user_id : undefined;
}
