import { createInterface } from 'node:readline/promises';
import { setTimeout as pause } from 'node:timers/promises';
import { loadScripts } from '../src/sql/run-scripts';
import { explainFailure } from './failures';
import { localFetch } from './local-network';
import { joinScripts } from './up-to-date';

const url = process.argv[2];

/** The registers go on meanwhile: where they and the update wait for each other, the update gives way. */
const GIVE_WAY = `set local lock_timeout = '200ms';`;
const GAVE_WAY_CODES = ['55P03', '40P01'];
const ATTEMPTS = 30;
const gaveWay = (refusal?: string) => GAVE_WAY_CODES.some((code) => refusal?.includes(`"${code}"`));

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
  const execute = (statements: string) =>
    send(address, {
      method: 'POST',
      headers: { apikey, authorization: `Bearer ${apikey}`, 'content-type': 'application/json' },
      body: JSON.stringify({ sql: statements }),
    }).catch((error) => {
      throw new Error(`${address.host} does not answer: ${error.cause?.message ?? error.message}`);
    });
  // Of the whole update, whoever has another key would only hear that it is too long.
  const { status } = await execute('select 1');
  if ([401, 403].includes(status)) {
    throw new Error(`This is not the Service Role Key of ${address.host}.`);
  }
  const update = async () => {
    const answer = await execute(`${GIVE_WAY}\n${sql}`);
    return answer.ok ? undefined : answer.text();
  };
  let refusal = await update();
  for (let attempt = 1; attempt < ATTEMPTS && gaveWay(refusal); attempt++) {
    await pause(500);
    refusal = await update();
  }
  if (refusal !== undefined) throw new Error(`Nothing was changed: ${refusal}`);
  console.log('The database is up to date.');
} catch (error) {
  console.error(explainFailure(error));
  process.exitCode = 1;
}
