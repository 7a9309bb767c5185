// Plain JavaScript, and nothing from npm: this runs before the packages are there.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Mokara needs Node.js 20.19 or newer, and this is ${process.version}.`);
  process.exit(1);
}

export const root = join(import.meta.dirname, '..');
const stamp = join(root, 'node_modules', '.installed');

export const bin = (name) => join(root, 'node_modules', '.bin', name);

/** Installs the packages when the lock file has changed since the last time. */
export function installPackages() {
  const lock = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  console.log('Installing packages…');
  // Only a fresh folder is filled anew: `npm ci` empties an existing one under whoever works in it.
  const command = existsSync(join(root, 'node_modules')) ? 'install' : 'ci';
  // Whatever NODE_ENV says: the page is built here.
  const options = ['--include=dev', '--no-audit', '--no-fund', '--loglevel=error'];
  const { status } = spawnSync('npm', [command, ...options], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) {
    console.error('The packages could not be installed: npm says why above.');
    process.exit(1);
  }
  writeFileSync(stamp, lock);
}

/** The full path of the first browser found: the driver looks up no names. */
function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  return ['chromium', 'chromium-browser', 'google-chrome']
    .flatMap((name) => folders.map((folder) => join(folder, name)))
    .find((path) => existsSync(path));
}

/** The browser journeys need a Chromium; on Debian, as root, it is installed. */
export function installChromium() {
  if (!findChromium() && process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium…');
    const options = {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    };
    spawnSync('apt-get', ['update', '-q'], options);
    spawnSync('apt-get', ['install', '-y', '-q', '--no-install-recommends', 'chromium'], options);
  }
  const chromium = findChromium();
  if (!chromium) {
    console.error('The browser journeys need Chromium. Install it, or name it in CHROMIUM.');
    process.exit(1);
  }
  return chromium;
}
