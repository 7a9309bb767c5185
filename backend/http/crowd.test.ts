import { EventEmitter } from 'node:events';
import type { ServerResponse } from 'node:http';
import { expect, test } from 'vitest';
import { admitFew } from './crowd';

test('few calls of one sender are inside, some wait, and nobody else waits with them', async () => {
  const admit = admitFew(1, 2);
  const inside: string[] = [];
  const call = (sender: string, name: string) => {
    const response = new EventEmitter() as ServerResponse;
    const entering = admit(sender, response).then(() => void inside.push(name));
    return { leave: () => response.emit('close'), entering };
  };
  const first = call('flood', 'first');
  const impatient = call('flood', 'impatient');
  const patient = call('flood', 'patient');
  await expect(call('flood', 'fourth').entering).rejects.toMatchObject({ status: 429 });
  await call('register', 'order').entering;
  expect(inside).toEqual(['first', 'order']);

  impatient.leave();
  await expect(impatient.entering).rejects.toThrow();
  first.leave();
  await patient.entering;
  patient.leave();
  await call('flood', 'later').entering;
  expect(inside).toEqual(['first', 'order', 'patient', 'later']);
});
