import type { BackendClient } from '../../data/backend-client';
import { isNetworkError } from '../../platform/failures';
import { delay } from '../../platform/patience';
import { runScripts } from '../../sql/run-scripts';

/** A lost answer, or a restaurant at work on the same tables: the next attempt may go through. */
const isPassing = (error: { code: string }) =>
  isNetworkError(error) || ['40P01', '40001', '55P03'].includes(error.code);

async function executeSqlWithRetries(
  client: BackendClient,
  sql: string,
  name: string,
  { attempts = 3, wait = 2_000 } = {},
) {
  for (let attempt = 1; ; attempt++) {
    const { error } = await client.rpc('exec_sql', { sql });
    if (!error) return;
    console.error(`Error al ejecutar ${name} (intento ${attempt}/${attempts}):`, error);
    if (attempt === attempts || !isPassing(error)) throw error;
    await delay(wait * 1.5 ** (attempt - 1));
  }
}

/** The hosted service notices new tables a moment after they are made. */
async function waitForTables(client: BackendClient) {
  for (let attempt = 1; ; attempt++) {
    const { error } = await client.from('organizations').select('id').limit(1);
    if (!error) return;
    if (attempt === 10 || error.code !== 'PGRST205') throw error;
    await delay(500);
  }
}

/**
 * Stops at the first script that fails: the tables it leaves out, or leaves without their policies,
 * would be found out by the restaurant. Everything may be run again.
 */
export async function createOrganizationSchema(client: BackendClient) {
  await runScripts((sql, name) => executeSqlWithRetries(client, sql, name));
  await waitForTables(client);
}
