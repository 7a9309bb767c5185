// Runs the files bench/*.bench.ts, or those that are named: npm run bench -- backend
import { spawnSync } from 'node:child_process';
import { bin, installPackages, root } from './prepare.mjs';

installPackages();
const { status } = spawnSync(
  bin('vitest'),
  ['run', '--config=bench/vitest.config.ts', '--reporter=dot', ...process.argv.slice(2)],
  { cwd: root, stdio: 'inherit', shell: process.platform === 'win32' },
);
process.exitCode = status ?? 1;
