import { rm } from 'node:fs/promises';
import { request } from 'node:http';
import { join } from 'node:path';
import { z } from 'zod';
import { readPrivateFile, writePrivateFile } from './private-file';

const shape = z.object({
  /** The address of the page. */
  url: z.string(),
  host: z.string(),
  port: z.number(),
  name: z.string(),
  key: z.string(),
});

/** How the backend that runs on a data folder is reached by its owner's other commands. */
export type Running = z.infer<typeof shape>;

const fileIn = (folder: string) => join(folder, 'running.json');

export const noteRunning = (folder: string, running: Running) =>
  writePrivateFile(fileIn(folder), running);

export const forgetRunning = (folder: string) => rm(fileIn(folder), { force: true });

/** Asks the backend about its projects; POST adds one. */
export function askRunning(
  { host, port, name, key }: Running,
  method: string,
  body = '',
  path = '/projects/v1/',
) {
  return new Promise<{ status: number; text: string }>((resolve, reject) => {
    const headers = { host: name, authorization: `Bearer ${key}` };
    const call = request({ host, port, method, path, headers }, (answer) => {
      let text = '';
      answer.setEncoding('utf8');
      answer.on('data', (part) => {
        text += part;
      });
      answer.on('end', () => resolve({ status: answer.statusCode ?? 500, text }));
      answer.on('error', reject);
    });
    call.setTimeout(5000, () => call.destroy(new Error('No answer from the running backend.')));
    call.on('error', reject);
    call.end(body);
  });
}

/** The note alone proves nothing: it outlives a power cut, and another program may have the port. */
export async function findRunning(folder: string) {
  const noted = await readPrivateFile(fileIn(folder), shape).catch(() => undefined);
  const answer = noted && (await askRunning(noted, 'GET').catch(() => undefined));
  return answer?.status === 200 ? noted : undefined;
}
