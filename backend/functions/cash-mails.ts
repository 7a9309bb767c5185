import { z } from 'zod';
import { json } from '../http/answers';
import type { Call } from '../http/call';
import { readJson } from '../http/json-body';
import { sendMail } from '../outbox';
import { closeOut, closeOutMail } from './close-out-mail';
import { toMail } from './mail-page';
import { discrepancy, openingMail } from './opening-mail';

/**
 * Whoever has the registry's public key may send these two mails, and no others: the registry doesn't
 * know who works where.
 */
export async function sendCashBalanceEmail(call: Call) {
  const mail = await readJson(call, z.union([closeOut, discrepancy]));
  const page = toMail(mail.type ? openingMail(mail) : closeOutMail(mail));
  await sendMail(call.project, { ...page, id: mail.id });
  return json(200, { success: true });
}
