import { createInterface } from 'node:readline/promises';
import { loadScripts } from '../src/sql/run-scripts';
import { explainFailure } from './failures';
import { localFetch } from './local-network';
import { joinScripts } from './up-to-date';

const url = process.argv[2];

/** Asked for, since what stands in a command stays in the shell's history. */
async function askServiceKey() {
  const terminal = createInterface({ input: process.stdin, output: process.stderr });
  const key = await terminal.question('Service Role Key: ');
  terminal.close();
  return key.trim();
}

try {
  if (!url || !URL.canParse(url)) {
    throw new Error('Name the project: npm run update-project -- https://PROJECT-URL');
  }
  const apikey = await askServiceKey();
  const { sql } = joinScripts(await loadScripts());
  const address = new URL('/rest/v1/rpc/exec_sql', url);
  const send = address.hostname.endsWith('.localhost') ? localFetch : fetch;
  const answer = await send(address, {
    method: 'POST',
    headers: { apikey, authorization: `Bearer ${apikey}`, 'content-type': 'application/json' },
    body: JSON.stringify({ sql }),
  }).catch((error) => {
    throw new Error(`${address.host} does not answer: ${error.cause?.message ?? error.message}`);
  });
  if (!answer.ok) throw new Error(`Nothing was changed: ${await answer.text()}`);
  console.log('The database is up to date.');
} catch (error) {
  console.error(explainFailure(error));
  process.exitCode = 1;
}
