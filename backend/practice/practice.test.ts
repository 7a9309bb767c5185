/*
 * Checks over real HTTP how `practiceArea` applies moods around a service. A small service called
 * `bells` notes each path it is asked for, so the tests can tell whether it did its work before an
 * answer failed. Moods are kept per project, and all tests share one, so a test must set the mood
 * it needs.
 */
import { randomBytes } from 'node:crypto';
import { afterAll, beforeEach, expect, test } from 'vitest';
import { signProjectKey } from '../auth/tokens';
import { BrokenLine, json } from '../http/answers';
import { startHttpServer } from '../http/server';
import { localFetch } from '../local-network';
import type { Project } from '../project';
import { PRACTICE, type PracticeService, practiceArea } from './practice';

const rung: string[] = [];

async function* chimes(mood: string) {
  yield 'ding ';
  if (mood === 'torn rope') throw new BrokenLine();
  yield 'dong';
}

const bells: PracticeService = async ({ path, mood, headers }) => {
  rung.push(path);
  if (path === 'chimes') return { status: 200, body: chimes(mood) };
  return json(200, { mood, key: headers.authorization });
};
bells.moods = ['torn rope'];
const answer = practiceArea({ bells });
const signingKey = randomBytes(32);
/**
 * The mood is signed and checked with this one key, so `setMood` gets through as the owner.
 */
const project = { slug: 'demo', signingKey } as unknown as Project;
const http = await startHttpServer({
  findProject: () => project,
  areas: {
    calls: { [PRACTICE]: { answer, limit: 100, hasOwnKeys: true } },
    upgrades: {},
    stop: async () => {},
  },
  port: 0,
});
afterAll(http.stop);
// Calls to `mood` never reach `bells`, so setting one adds nothing to this count.
beforeEach(() => {
  rung.length = 0;
});

const call = (path: string, key = 'a key of its own', body?: string) =>
  localFetch(`http://demo.localhost:${http.port}/practice/bells/${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { authorization: `Bearer ${key}` },
    body,
  });
const setMood = async (mood: string, role: 'anon' | 'service_role' = 'service_role') =>
  call('mood', await signProjectKey(signingKey, 'demo', role), JSON.stringify({ mood }));

// `fail` answers before the service is called, hence 0 rings.
test.each([
  ['work', 200, { key: 'Bearer a key of its own' }, 1],
  ['fail', 500, { message: expect.any(String) }, 0],
])('told to %s, a service answers %i', async (mood, status, body, times) => {
  await setMood(mood);
  const answer = await call('noon');
  expect(answer.status).toBe(status);
  expect(await answer.json()).toMatchObject(body);
  expect(rung).toHaveLength(times);
});

test.each([
  ['drop', 0],
  ['lost', 1],
])('told "%s", it breaks the line, after doing its work %i times', async (mood, times) => {
  await setMood(mood);
  // The body makes this a POST: `lost` still answers a GET.
  await expect(call('noon', undefined, '{}')).rejects.toThrow('fetch failed');
  expect(rung).toHaveLength(times);
});

test('an answer can come in parts, and break off between them', async () => {
  await setMood('work');
  expect(await (await call('chimes')).text()).toBe('ding dong');
  await setMood('torn rope');
  await expect(call('chimes')).rejects.toThrow('fetch failed');
});

// 403 is for a valid key of the wrong role, 400 for a mood that `bells` doesn't know, and 401 for
// a key that isn't a token at all.
test('only the owner changes how a service behaves, to what it knows', async () => {
  expect((await setMood('fail', 'anon')).status).toBe(403);
  expect((await setMood('sing')).status).toBe(400);
  expect((await call('mood', 'x', '{"mood": "fail"}')).status).toBe(401);
});
