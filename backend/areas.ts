import { type AuthSettings, authArea } from './auth/area';
import { functionsArea } from './functions/area';
import type { KeyCheck } from './functions/organizations';
import type { Areas } from './http/server';
import { eInvoices } from './practice/e-invoices/e-invoices';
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
  isKeyOf: async () => false,
  rowLimit: 1000,
};

/** Everything that a project serves, and where. */
export function createAreas(settings: Partial<AreaSettings>): Areas {
  const all = { ...defaults, ...settings };
  const realtime = createRealtime();
  return {
    calls: {
      '/rest/v1/': restArea(all),
      '/auth/v1/': authArea(all),
      '/storage/v1/': storageArea,
      '/functions/v1/': functionsArea(all.isKeyOf),
      [PRACTICE]: practiceArea({ 'e-invoices': eInvoices, taxpayers }),
    },
    upgrades: { '/realtime/v1/websocket': realtime.upgrade },
    stop: realtime.stop,
  };
}
