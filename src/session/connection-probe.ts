import type { BackendConfig } from '../platform/known-backends';
import { createBackendClient } from './backend-client';
import { CONNECTION_RETRY_POLICY, delay } from './retry-policy';

/** A project whose tables are not built yet answers too. */
const MISSING_TABLE = ['42P01', 'PGRST205'];

/** Proves that a project answers; fails when it does not. */
export async function validateConnection(
  config: BackendConfig,
  connect = createBackendClient,
): Promise<void> {
  const client = connect(config, {
    persistSession: false,
    autoRefreshToken: false,
    authStorageKey: 'connection-probe',
    timeLimitMs: 5_000,
  });
  const { maxAttempts, initialDelay } = CONNECTION_RETRY_POLICY;
  let cause: unknown;
  for (let attempt = 1; attempt <= maxAttempts; attempt++) {
    if (attempt > 1) await delay(initialDelay);
    const { error } = await client.from('profiles').select('id').limit(1);
    if (!error || MISSING_TABLE.includes(error.code)) return;
    cause = new Error(`Invalid database connection: ${error.message}`, { cause: error });
    console.warn(`⚠️ Validation attempt ${attempt} failed:`, error);
  }
  throw new Error('Unable to connect to database', { cause });
}
