import { statfs } from 'node:fs/promises';

/** PostgreSQL writes its log in files of this size, and ends when the next one finds no room. */
const LOG_FILE_BYTES = 16 * 1024 * 1024;

let wasFull = false;

/** Says so once: registers take it for a lost connection. */
export async function isDiskFull(folder: string) {
  const { bavail, bsize } = await statfs(folder);
  const isFull = bavail * bsize < LOG_FILE_BYTES;
  if (isFull && !wasFull) {
    console.error(
      `The disk of ${folder} is full: make room. Orders wait on the registers until then.`,
    );
  }
  wasFull = isFull;
  return isFull;
}
