import { type AuthSettings, authArea } from './auth/area';
import { functionsArea } from './functions/area';
import type { KeyCheck } from './functions/organizations';
import type { Areas } from './http/server';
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

/**
 * Everything that a project serves, and where. A stand-in for a service that lives elsewhere, such as
 * the one for e-invoices, belongs here as well.
 */
export function createAreas(settings: Partial<AreaSettings>): Areas {
  const all = { ...defaults, ...settings };
  const realtime = createRealtime();
  return {
    calls: {
      '/rest/v1/': restArea(all),
      '/auth/v1/': authArea(all),
      '/storage/v1/': storageArea,
      '/functions/v1/': functionsArea(all.isKeyOf),
    },
    upgrades: { '/realtime/v1/websocket': realtime.upgrade },
    stop: realtime.stop,
  };
}
