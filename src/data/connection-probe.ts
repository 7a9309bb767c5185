/*
 * Tests a backend by reading one profile id through a throwaway client. validateConnection creates
 * the client, lets askForProfiles try as often as the retry policy allows, and disposes of its
 * auth whatever comes of it.
 */
import { isMissingTableError } from '../platform/failures';
import type { BackendConfig } from '../platform/known-backends';
import { delay } from '../platform/patience';
import { generateUuid } from '../platform/uuid';
import { type BackendClient, createBackendClient } from './backend-client';
import { CONNECTION_RETRY_POLICY } from './retry-policy';

/** Proves that a project answers; fails when it does not. */
export async function validateConnection(
  config: BackendConfig,
  connect = createBackendClient,
): Promise<void> {
  // A storage key of its own and no kept session, so the probe leaves the device's sign-in alone.
  const client = connect(config, {
    persistSession: false,
    autoRefreshToken: false,
    authStorageKey: `probe-${generateUuid()}`,
    timeLimitMs: 5_000,
  });
  try {
    await askForProfiles(client);
  } finally {
    await client.auth.dispose();
  }
}

async function askForProfiles(client: BackendClient) {
  const { maxAttempts, initialDelay } = CONNECTION_RETRY_POLICY;
  let cause: unknown;
  for (let attempt = 1; attempt <= maxAttempts; attempt++) {
    if (attempt > 1) await delay(initialDelay);
    const { error } = await client.from('profiles').select('id').limit(1);
    // A project whose tables are not built yet answers too.
    if (!error || isMissingTableError(error)) return;
    // Overwritten by each attempt, so the final error carries the last failure as its cause.
    cause = new Error(`Invalid database connection: ${error.message}`, { cause: error });
    console.warn(`⚠️ Validation attempt ${attempt} failed:`, error);
  }
  throw new Error('Unable to connect to database', { cause });
}
