import { json } from '../../http/answers';
import type { PracticeService } from '../practice';

/** Stands in for the public service that tells what a dollar costs today; its rate wanders a little. */
export const exchangeRate: PracticeService = async ({ path }) => {
  if (path !== 'tdc/tdc.json') return json(404, { message: 'Not found' });
  const today = new Date();
  const swing = today.getDate() % 7;
  const date = today.toLocaleDateString('sv-SE', { timeZone: 'America/Costa_Rica' });
  return json(200, {
    compra: 501.5 + swing,
    venta: 514.25 + swing,
    compra_date: date,
    venta_date: date,
  });
};
