/*
 * Runs the checks and test suites as child processes, adds up their results and exits with 1 if
 * anything failed. `run` starts a command and resolves to whether it exited with 0; `check` counts
 * that as one result, while `tests` reads the number of single tests from a JSON report in a
 * temporary folder. The database tests wait for the unit tests, and the browser tests for
 * everything else.
 */
import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { bin, installChromium, installPackages, root } from './prepare.mjs';

installPackages();
const env = { ...process.env, CHROMIUM: installChromium(), FORCE_COLOR: '0' };
const reports = mkdtempSync(join(tmpdir(), 'mokara-test-'));
const total = { passed: 0, failed: 0 };

const run = (name, command, args) =>
  new Promise((resolve) => {
    const started = Date.now();
    const child = spawn(command, args, { cwd: root, env });
    // Kept back and printed only after a failure: the commands run side by side, and their lines
    // would mix.
    let output = '';
    child.stdout.on('data', (data) => (output += data));
    child.stderr.on('data', (data) => (output += data));
    child.on('close', (code) => {
      const seconds = ((Date.now() - started) / 1000).toFixed(1);
      console.log(`${code === 0 ? '✓' : '✗'} ${name} (${seconds} s)`);
      if (code !== 0) console.log(output);
      resolve(code === 0);
    });
  });

async function check(name, command, args) {
  const passed = await run(name, bin(command), args);
  total[passed ? 'passed' : 'failed'] += 1;
  return passed;
}

async function tests(project, options = []) {
  const report = join(reports, `${project}.json`);
  const passed = await run(`${project} tests`, bin('vitest'), [
    'run',
    `--project=${project}`,
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${report}`,
    ...options,
  ]);
  let counted = { numPassedTests: 0, numFailedTests: 0 };
  try {
    counted = JSON.parse(readFileSync(report, 'utf8'));
  } catch {
    // No report: the runner itself broke, and counts as one failure below.
  }
  // Passed tests count even in a failed run: with 40 passed, none failed and one file that did not
  // load, the total grows by 40 passed and 1 failed.
  total.passed += counted.numPassedTests;
  // A file that fails to load has no failed test of its own.
  total.failed += passed ? 0 : Math.max(1, counted.numFailedTests);
}

await Promise.all([
  check('types', 'tsc', ['--noEmit']),
  check('lint and format', 'biome', ['check', '--error-on-warnings', '.']),
  check('no unused files or packages', 'knip', ['--include', 'files,dependencies']),
  check('build', 'vite', ['build', '--logLevel=warn']),
  tests('unit').then(() => tests('database')),
]);
// Alone, for they wait for a page as impatiently as a person: each also keeps a browser busy.
await tests('browser', ['--maxWorkers=50%']);

rmSync(reports, { recursive: true, force: true });
console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed === 0 ? 0 : 1;
