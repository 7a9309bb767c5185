import { type AuthSettings, authArea } from './auth/area';
import { functionsArea } from './functions/area';
import type { KeyCheck } from './functions/organizations';
import type { Areas } from './http/server';
import { assistant } from './practice/assistant/assistant';
import { booking } from './practice/booking/booking';
import { eInvoices } from './practice/e-invoices/e-invoices';
import { exchangeRate } from './practice/exchange-rate/exchange-rate';
import { faces } from './practice/faces/faces';
import { PRACTICE, practiceArea } from './practice/practice';
import { taxpayers } from './practice/taxpayers/taxpayers';
import { createRealtime } from './realtime/upgrade';
import { type RestSettings, restArea } from './rest/area';
import { storageArea } from './storage/area';

export interface AreaSettings extends AuthSettings, RestSettings {
  isKeyOf: KeyCheck;
}

const defaults: AreaSettings = {
  tokenLife: 3600,
  confirmEmail: false,
  siteUrl: 'http://localhost',
  isKeyOf: () => false,
  rowLimit: 1000,
};

const KB = 1000;
const MB = 1000 * KB;

/** Everything that a project serves, where, and how much it takes in one request. */
export function createAreas(settings: Partial<AreaSettings>): Areas {
  const all = { ...defaults, ...settings };
  const realtime = createRealtime();
  return {
    calls: {
      '/rest/v1/': { answer: restArea(all), limit: 5 * MB },
      '/auth/v1/': { answer: authArea(all), limit: 100 * KB, open: /^GET (verify|health)$/ },
      '/storage/v1/': {
        answer: storageArea,
        limit: 50 * MB,
        open: /^(GET|HEAD) object\/(public|sign)\//,
      },
      '/functions/v1/': { answer: functionsArea(all.isKeyOf), limit: 100 * KB },
      [PRACTICE]: {
        answer: practiceArea({
          'e-invoices': eInvoices,
          taxpayers,
          'exchange-rate': exchangeRate,
          faces,
          booking,
          assistant,
        }),
        limit: MB,
        hasOwnKeys: true,
      },
    },
    upgrades: { '/realtime/v1/websocket': realtime.upgrade },
    stop: realtime.stop,
  };
}
