/*
 * Finds a browser to run: the one named in the environment, or else the first that exists among
 * the usual places of the platform.
 */
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

type Environment = Record<string, string | undefined>;

function places(platform: string, environment: Environment) {
  if (platform === 'win32') {
    const folders = [
      environment['ProgramFiles(x86)'],
      environment.ProgramFiles,
      environment.LOCALAPPDATA,
    ];
    const programs = [
      'Microsoft\\Edge\\Application\\msedge.exe',
      'Google\\Chrome\\Application\\chrome.exe',
    ];
    // The program counts before the folder: Edge is looked for in all the folders before Chrome
    // is. A folder that the environment does not name is passed over.
    return programs.flatMap((program) =>
      folders.filter((folder) => folder !== undefined).map((folder) => `${folder}\\${program}`),
    );
  }
  if (platform === 'darwin') {
    return ['Google Chrome', 'Microsoft Edge', 'Chromium'].map(
      (name) => `/Applications/${name}.app/Contents/MacOS/${name}`,
    );
  }
  const folders = (environment.PATH ?? '').split(delimiter);
  return ['google-chrome', 'chromium', 'chromium-browser', 'microsoft-edge'].flatMap((name) =>
    folders.map((folder) => join(folder, name)),
  );
}

/** The installed browser that shows the program's window; Windows brings one. */
export function findBrowser({ platform, env }: Pick<NodeJS.Process, 'platform' | 'env'>) {
  // An empty `DESKTOP_BROWSER` counts as none. A path given there is taken as it is, without
  // looking whether it exists.
  const program = env.DESKTOP_BROWSER || places(platform, env).find((path) => existsSync(path));
  if (program) return program;
  throw new Error(
    'Mokara needs Microsoft Edge, Google Chrome or Chromium. DESKTOP_BROWSER can name it.',
  );
}
