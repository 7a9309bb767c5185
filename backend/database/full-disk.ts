import { statfs } from 'node:fs/promises';

/** PostgreSQL writes its log in files of this size, and ends when the next one finds no room. */
const LOG_FILE_BYTES = 16 * 1024 * 1024;

export async function isDiskFull(folder: string) {
  const { bavail, bsize } = await statfs(folder);
  return bavail * bsize < LOG_FILE_BYTES;
}
