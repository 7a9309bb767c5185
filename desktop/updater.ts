import { spawn } from 'node:child_process';
import { createHash, verify } from 'node:crypto';
import { existsSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { z } from 'zod';
import { errorMessage } from '../src/platform/failures';
import { CURRENT_APP_VERSION } from '../src/platform/version';

const SIX_HOURS = 6 * 60 * 60 * 1000;
const PATIENCE = 10 * 60 * 1000;

/** The maker's public key travels with the program; whoever has no such file gets no updates. */
const KEY_FILE = join(import.meta.dirname, 'update-key.pem');

const releaseShape = z.object({
  version: z.string().regex(/^\d+\.\d+\.\d+$/),
  /** The installer, beside the release's own file. */
  file: z.string().regex(/^\w[\w.-]*\.exe$/),
  sha256: z.string(),
});

function isNewer(version: string, current: string) {
  return version.localeCompare(current, 'en', { numeric: true }) > 0;
}

/** What arrives unencrypted could have been held back or replaced, except on this machine itself. */
function isSafe(address: string) {
  const { protocol, hostname } = new URL(address);
  return protocol === 'https:' || ['localhost', '127.0.0.1', '[::1]'].includes(hostname);
}

const KB = 1000;
const MB = 1000 * KB;

/** A feed that never ends would take all memory. */
async function download(address: string, limit: number) {
  const answer = await fetch(address, { signal: AbortSignal.timeout(PATIENCE) });
  if (!answer.ok) throw new Error(`${address} answered ${answer.status}`);
  const parts: Uint8Array[] = [];
  let size = 0;
  for await (const part of answer.body ?? []) {
    size += part.length;
    if (size > limit) throw new Error(`${address} is larger than an update can be.`);
    parts.push(part);
  }
  return Buffer.concat(parts);
}

interface Feed {
  feed: string;
  /** Where the installer is kept until somebody agrees to it. */
  folder: string;
  publicKey: string | Buffer;
  platform?: string;
  current?: string;
}

/**
 * Downloads a newer version, if there is one, and resolves with its file. The release is signed as a
 * whole: its version can't be passed off with an older installer.
 */
export async function downloadUpdate({
  feed,
  folder,
  publicKey,
  platform = process.platform,
  current = CURRENT_APP_VERSION,
}: Feed) {
  if (!isSafe(feed)) throw new Error('The update feed has to use https.');
  const text = await download(`${feed}/release.json`, 10 * KB);
  const signature = await download(`${feed}/release.json.sig`, 10 * KB);
  if (!verify(null, text, publicKey, signature)) {
    throw new Error('The update is not signed by the maker of this program.');
  }
  const release = releaseShape.parse(JSON.parse(text.toString()));
  // The feed holds installers for Windows, whatever the system that asks.
  if (!isNewer(release.version, current) || platform !== 'win32') return undefined;

  const file = join(folder, basename(release.file));
  const isComplete = (bytes: Buffer) =>
    createHash('sha256').update(bytes).digest('hex') === release.sha256;
  if (existsSync(file) && isComplete(await readFile(file))) return file;
  const installer = await download(`${feed}/${release.file}`, 500 * MB);
  if (!isComplete(installer)) throw new Error('The update is not what its maker has signed.');
  await writeFile(file, installer);
  return file;
}

interface Options {
  feed: string | undefined;
  folder: string;
  notify: (install: () => void) => Promise<void>;
  quit: () => void;
}

/** Looks for an update now and every six hours. What fails is tried again the next time. */
export async function startUpdater({ feed, folder, notify, quit }: Options) {
  if (!feed || !existsSync(KEY_FILE)) return;
  const publicKey = await readFile(KEY_FILE);
  for (;;) {
    try {
      const installer = await downloadUpdate({ feed: `${feed}/windows`, folder, publicKey });
      if (installer) {
        await notify(() => {
          spawn(installer, { detached: true, stdio: 'ignore' }).on('error', console.error).unref();
          quit();
        });
      }
    } catch (error) {
      console.log('No update:', errorMessage(error));
    }
    await pause(SIX_HOURS, undefined, { ref: false });
  }
}
