/*
 * Brings the packages and the built page up to date, then runs the backend and ends with the exit
 * code it hands back. Vite and tsx are loaded with `import()` after the install, because a static
 * import would look for them before it had run.
 */
import { existsSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { installPackages, root } from './prepare.mjs';

const page = join(root, 'dist', 'page');

const changedAt = (path) => statSync(path).mtimeMs;

/** Whether the page is older than what it was built from. */
function isPageOutdated() {
  const built = join(page, 'index.html');
  if (!existsSync(built)) return true;
  const sources = ['src', 'public']
    .filter((folder) => existsSync(join(root, folder)))
    .flatMap((folder) =>
      readdirSync(join(root, folder), { recursive: true }).map((name) => join(root, folder, name)),
    );
  const files = ['index.html', 'vite.config.ts', 'package-lock.json'].map((name) =>
    join(root, name),
  );
  // One newer path is enough to build again. The listing holds subfolders too, so a file deleted
  // from one of them shows in the folder's own time.
  return [...files, ...sources].some((path) => changedAt(path) > changedAt(built));
}

try {
  installPackages();
  if (isPageOutdated()) {
    console.log('Building the page…');
    const { build } = await import('vite');
    await build({ root, logLevel: 'error' });
  }
  const { register } = await import('tsx/esm/api');
  register();
  const { keepRunning } = await import('../backend/keep-running.ts');
  process.exit(await keepRunning(join(root, 'backend', 'main.ts')));
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
}
