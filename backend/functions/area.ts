import { countMail } from '../auth/attempts';
import { json, Refusal } from '../http/answers';
import type { Answer, Area, Call } from '../http/call';
import { sendCashBalanceEmail } from './cash-mails';
import { notifyInvoiceFailure, sendSupportEmail } from './mails';
import { type KeyCheck, registerOrganization, resolveOrganization } from './organizations';

export const REGISTRY = 'registry';

/** Anybody may have a mail sent, but not a thousand. */
const mail = (send: (call: Call) => Promise<Answer>) => async (call: Call) => {
  countMail(call.path, call.sender);
  return send(call);
};

/** The registry's functions. An organization's own project has none. */
export function functionsArea(isKeyOf: KeyCheck): Area {
  const functions = new Map<string, (call: Call) => Promise<Answer>>([
    ['resolve-organization', resolveOrganization],
    ['register-organization', registerOrganization(isKeyOf)],
    ['send-support-email', mail(sendSupportEmail)],
    ['notify-hacienda-invoice-failure', mail(notifyInvoiceFailure)],
    ['send-cash-balance-email', mail(sendCashBalanceEmail)],
  ]);
  return async (call) => {
    const run = call.project.slug === REGISTRY ? functions.get(call.path) : undefined;
    if (!run) return json(404, { error: 'Function not found' });
    if (call.method !== 'POST') return json(405, { error: 'Method not allowed' });
    return run(call).catch((error) => {
      if (!(error instanceof Refusal)) throw error;
      return json(error.status, { error: error.message });
    });
  };
}
