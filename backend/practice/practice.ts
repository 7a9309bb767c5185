import { setTimeout as pause } from 'node:timers/promises';
import { z } from 'zod';
import { readCaller } from '../auth/tokens';
import { BrokenLine, json, Refusal } from '../http/answers';
import type { Answer, Area, Call } from '../http/call';
import { SMALL } from '../http/crowd';
import { readJson } from '../http/json-body';
import type { Project } from '../project';

/**
 * How a practice service behaves: "work" as a rule. Every service knows the ones below, and may add
 * some of its own, such as "refuse".
 *
 * - `fail`: an error, and nothing is done.
 * - `hang`: no answer, ever.
 * - `late`: the answer comes after eight seconds.
 * - `drop`: the connection breaks before anything has happened.
 * - `lost`: everything is done, and then the connection breaks. Reads are answered, or nobody would get
 *   as far as asking for something.
 */
type Mood = string;

export type PracticeCall = Call & { mood: Mood };

/** Stands in for a service that lives elsewhere. `path` begins below the service's own address. */
export interface PracticeService {
  (call: PracticeCall): Promise<Answer>;
  /** Its own, beside those that every service knows. */
  moods?: Mood[];
  /** Bytes that it takes in one request, if that is more than a few lines of text. */
  limit?: number;
}

const COMMON_MOODS = ['work', 'fail', 'hang', 'late', 'drop', 'lost'];

/** Where all of them are, below the address of a project. */
export const PRACTICE = '/practice/';

const LATE_MS = 8_000;

const moods = new WeakMap<Project, Map<string, Mood>>();

async function setMood(call: Call, name: string, own: Mood[] = []) {
  const key = call.headers.authorization?.replace('Bearer ', '') ?? '';
  if ((await readCaller(call.project, key)).role !== 'service_role') {
    throw new Refusal(403, { code: '403', message: "This takes the project's service key." });
  }
  const { mood } = await readJson(call, z.object({ mood: z.string() }));
  const choice = [...COMMON_MOODS, ...own];
  if (!choice.includes(mood)) {
    throw new Refusal(400, { code: '400', message: `"${name}" knows: ${choice.join(', ')}.` });
  }
  const known = moods.get(call.project) ?? new Map<string, Mood>();
  moods.set(call.project, known.set(name, mood));
  return json(200, { service: name, mood });
}

/** Every stand-in, at `/practice/NAME/`; `npm run practice NAME MOOD` changes how one behaves. */
export const practiceArea =
  (services: Record<string, PracticeService>): Area =>
  async (call) => {
    const [name = '', ...rest] = call.path.split('/');
    const service = services[name];
    if (!service) return json(404, { message: 'There is no such practice service.' });
    const path = rest.join('/');
    if (path === 'mood') return setMood(call, name, service.moods);

    const mood = moods.get(call.project)?.get(name) ?? 'work';
    if (mood === 'hang') return new Promise(() => {});
    if (mood === 'drop') throw new BrokenLine();
    if (mood === 'fail') return json(500, { message: 'The practice service was told to fail.' });
    if (mood === 'late') await pause(LATE_MS);
    const readBody = () => call.readBody(service.limit ?? SMALL);
    const answer = await service({ ...call, path, mood, readBody });
    if (mood === 'lost' && call.method !== 'GET') throw new BrokenLine();
    return answer;
  };
