import { join } from 'node:path';
import { startBackend } from './backend';
import { describeDemo, openDemo } from './demo/open-demo';
import { explainFailure } from './failures';
import './lost-lines';
import { adviseOnTablets, readSettings } from './settings';

const signals = ['SIGINT', 'SIGTERM', 'SIGHUP'] as const;

function fail(error: unknown) {
  console.error(explainFailure(error));
  process.exitCode = 1;
}

async function start() {
  const settings = readSettings(process.env);
  const backend = await startBackend(settings, { page: join(import.meta.dirname, '../dist/page') });
  try {
    return { backend, settings, demo: await openDemo(backend, settings) };
  } catch (error) {
    await backend.stop();
    throw error;
  }
}

let isStopping = false;

async function stop() {
  // A second Ctrl-C is for somebody who will not wait.
  for (const signal of signals) process.removeListener(signal, stop);
  isStopping = true;
  // A start comes to its end first, or its database would go on without it.
  const started = await starting.catch(() => undefined);
  await started?.backend.stop().catch(fail);
}

for (const signal of signals) process.on(signal, stop);
// Whoever started this process is gone, and nobody could end it any more.
process.once('disconnect', stop);
process.channel?.unref();
const starting = start();
try {
  const { backend, settings, demo } = await starting;
  if (!isStopping) {
    console.log(`\nMokara runs at ${backend.url}\n`);
    if (demo) console.log(`${describeDemo(demo)}\n`);
    const advice = adviseOnTablets(settings);
    if (advice) console.log(`${advice}\n`);
    console.log('Ctrl-C stops it.');
    process.send?.('running');
  }
} catch (error) {
  fail(error);
}
