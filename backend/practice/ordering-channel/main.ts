/*
 * Places one randomly chosen demo order in a restaurant of the Mokara that is running on this data
 * folder. It finds the running server first, then the project by its slug, and connects with that
 * project's service key. Any failure on the way is printed and ends in exit code 1.
 */
import { explainFailure } from '../../failures';
import { connectAt } from '../../local-network';
import { readProjects } from '../../projects';
import { findRunning } from '../../running';
import { readSettings } from '../../settings';
import { orders } from './orders';
import { placeOrder } from './place-order';

/** Orders something in the demo restaurant, or in another one that is named. */
const slug = process.argv[2] ?? 'demo';

try {
  const { dataFolder } = readSettings(process.env);
  const running = await findRunning(dataFolder);
  if (!running) throw new Error('Mokara is not running on this data folder.');
  const project = (await readProjects(dataFolder))?.find((known) => known.slug === slug);
  if (!project) throw new Error(`There is no restaurant "${slug}" here.`);
  const client = connectAt(running.host)({ url: project.url, anonKey: project.serviceKey });
  // Sorting keeps the type of a list that is never empty, so `order` can't be undefined.
  const [order] = orders.sort(() => Math.random() - 0.5);
  await placeOrder(client, order);
  console.log(`${order.customer} has ordered.`);
} catch (error) {
  console.error(explainFailure(error));
  process.exitCode = 1;
}
