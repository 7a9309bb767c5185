/*
 * Sets the mood of a practice service from the command line. It finds the running backend through
 * its data folder and posts the mood to it; a failure at any step is explained on the error output
 * and gives exit code 1.
 */
import { explainFailure } from '../failures';
import { askRunning, findRunning } from '../running';
import { readSettings } from '../settings';

const [name, mood] = process.argv.slice(2);

try {
  if (!name || !mood) throw new Error('Say which and how: npm run practice -- e-invoices refuse');
  const running = await findRunning(readSettings(process.env).dataFolder);
  if (!running) throw new Error('Mokara is not running on this data folder.');
  const path = `/practice/${name}/mood`;
  const { status, text } = await askRunning(running, 'POST', JSON.stringify({ mood }), path);
  if (status !== 200) throw new Error(JSON.parse(text).message);
  console.log(`${name}: ${mood}`);
} catch (error) {
  console.error(explainFailure(error));
  process.exitCode = 1;
}
