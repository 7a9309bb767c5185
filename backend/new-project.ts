/*
 * Creates one project from the command line and prints its address and keys. A backend that
 * already runs on the data folder is asked to do it; otherwise one is started for this single
 * call. Errors from both ways meet in the catch at the bottom, which sets the exit code.
 */
import { startBackend } from './backend';
import { explainFailure } from './failures';
import { REGISTRY } from './functions/area';
import { askRunning, findRunning } from './running';
import { readSettings } from './settings';

const settings = readSettings(process.env);
const slug = process.argv[2];

async function create(name: string) {
  const running = await findRunning(settings.dataFolder);
  if (!running) {
    const backend = await startBackend({ ...settings });
    // The started backend is stopped after a failure as well as after a success.
    return backend.projects.create(name).finally(backend.stop);
  }
  const { status, text } = await askRunning(running, 'POST', JSON.stringify({ slug: name }));
  const answer = JSON.parse(text);
  if (status !== 201) throw new Error(answer.message);
  return answer;
}

try {
  if (!slug || slug === REGISTRY) throw new Error('Name the project: npm run new-project -- SLUG');
  const { url, publicKey, serviceKey } = await create(slug);
  // Named as in the sign-up, which asks for them.
  console.log(
    `Supabase URL:     ${url}\nAnon Key:         ${publicKey}\nService Role Key: ${serviceKey}`,
  );
} catch (error) {
  console.error(explainFailure(error));
  process.exitCode = 1;
}
