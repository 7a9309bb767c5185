import { translateNow } from '../i18n/languages';
import { refreshSession } from '../session/refresh-session';
import { notify } from '../ui/notify';

const QUIET_MS = 30_000;
let warnedAt = Number.NEGATIVE_INFINITY;

/** Tells once, however many writes wait, that nothing is lost, and tries to renew the sign-in. */
export async function warnSessionKept() {
  if (Date.now() - warnedAt < QUIET_MS) return;
  warnedAt = Date.now();
  notify.warning(translateNow('Offline.sessionKept'), { duration: 6_000 });
  await refreshSession();
}
