/*
 * Runs small programs that add one "x" to a log at each start, so the length of the log tells how
 * often they were started. Both cases end with code 3, once after a stop and once at the first
 * start.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { keepRunning } from './keep-running';

const folder = mkdtempSync(join(tmpdir(), 'mokara-keep-running-'));
afterAll(() => rmSync(folder, { recursive: true }));

test.each([
  [
    'that dies while it runs starts again',
    'process.send("running", () => process.kill(process.pid, "SIGKILL"))',
    3,
  ],
  ['that cannot start is left alone', 'process.exit(3)', 1],
])('a program %s', async (_, ending, starts) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const log = join(folder, 'log');
  const program = join(folder, 'program.mjs');
  writeFileSync(log, '');
  // The third time it waits until it is told to stop, as by Ctrl-C.
  writeFileSync(
    program,
    `import { appendFileSync, readFileSync } from 'node:fs';
     const log = ${JSON.stringify(log)};
     const isThird = readFileSync(log, 'utf8') === 'xx';
     if (isThird) process.on('SIGTERM', () => process.exit(3));
     appendFileSync(log, 'x');
     if (isThird) setInterval(() => {}, 1000);
     else ${ending}`,
  );
  const ended = keepRunning(program, 0);
  if (starts === 3) {
    // The third run listens for SIGTERM before it writes its "x", so once the log reads "xxx" the
    // signal can no longer come too early.
    await vi.waitFor(() => expect(readFileSync(log, 'utf8')).toBe('xxx'), 10_000);
    // Calls the listeners in this process without sending it a real signal; `keepRunning` passes
    // it on to the child.
    process.emit('SIGTERM', 'SIGTERM');
  }
  expect(await ended).toBe(3);
  expect(readFileSync(log, 'utf8')).toHaveLength(starts);
});
