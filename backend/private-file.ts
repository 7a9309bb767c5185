import { chmod, readFile, rename, writeFile } from 'node:fs/promises';
import type { z } from 'zod';

/** For passwords and keys: only its owner reads it, and a power cut leaves the old or the new one. */
export async function writePrivateFile(path: string, value: unknown) {
  const draft = `${path}.new`;
  await writeFile(draft, `${JSON.stringify(value, null, 2)}\n`, { mode: 0o600, flush: true });
  await chmod(draft, 0o600);
  await rename(draft, path);
}

/** Undefined when there is none yet. */
export async function readPrivateFile<T extends z.ZodType>(
  path: string,
  shape: T,
): Promise<z.infer<T> | undefined> {
  const text = await readFile(path, 'utf8').catch((error: NodeJS.ErrnoException) => {
    if (error.code === 'ENOENT') return undefined;
    throw error;
  });
  if (text === undefined) return undefined;
  try {
    return shape.parse(JSON.parse(text));
  } catch {
    throw new Error(`${path} is damaged: put back a copy of it, or start with an empty folder.`);
  }
}
