import { join } from 'node:path';
import { type Backend, startBackend } from './backend';
import { describeDemo, openDemo } from './demo';
import { explainFailure } from './failures';
import { readSettings } from './settings';

const signals = ['SIGINT', 'SIGTERM', 'SIGHUP'] as const;

let backend: Backend | undefined;

async function stop() {
  // A second Ctrl-C is for somebody who will not wait.
  for (const signal of signals) process.removeListener(signal, stop);
  await backend?.stop().catch(fail);
}

function fail(error: unknown) {
  console.error(explainFailure(error));
  process.exitCode = 1;
}

try {
  const settings = readSettings(process.env);
  backend = await startBackend(settings, { page: join(import.meta.dirname, '../dist/page') });
  for (const signal of signals) process.on(signal, stop);
  const demo = await openDemo(backend, settings);
  console.log(`\nMokara runs at ${backend.url}\n`);
  if (demo) console.log(`${describeDemo(demo)}\n`);
  console.log('Ctrl-C stops it.');
} catch (error) {
  fail(error);
  await stop();
}
