/*
 * Starts a second Node process whose output goes to /dev/full, where writes fail for lack of
 * space, and expects it to live on until its own exit.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, openSync } from 'node:fs';
import { expect, test } from 'vitest';

test.skipIf(!existsSync('/dev/full'))(
  'a log that finds no room costs lines, and not the program',
  async () => {
    const log = openSync('/dev/full', 'w');
    const imports = ['tsx', './lost-lines.ts'].flatMap((name) => [
      '--import',
      import.meta.resolve(name),
    ]);
    // Code 7 proves that the timer was reached, because an unhandled stream error would end the
    // process earlier with code 1.
    const script = "console.log('lost'); setTimeout(() => process.exit(7), 100)";
    const program = spawn(process.execPath, [...imports, '--eval', script], {
      stdio: ['ignore', log, log],
    });
    expect(await once(program, 'exit')).toEqual([7, null]);
  },
);
