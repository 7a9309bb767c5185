/*
 * Lets `downloadUpdate` fetch from a small server on this machine, with a key pair made for the
 * run. `publish` signs a release and puts it into `files`, from which the server answers; `look`
 * then asks for it as version 11.9.0 on Windows. The files and the download folder are shared by
 * both tests, so what one leaves behind is there for the next.
 */
import { createHash, generateKeyPairSync, sign } from 'node:crypto';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { downloadUpdate } from './updater';

const maker = generateKeyPairSync('ed25519');
const folder = mkdtempSync(join(tmpdir(), 'mokara-updates-'));
const files = new Map<string, string | Buffer>();
const server = createServer((request, response) => {
  const file = files.get(request.url ?? '');
  response.writeHead(file === undefined ? 404 : 200).end(file);
});
// Port 0 lets the system pick a free one, which `look` can read only once the server listens.
await new Promise<void>((resolve) => void server.listen(0, '127.0.0.1', resolve));
afterAll(() => {
  server.close();
  rmSync(folder, { recursive: true });
});

function publish(version: string, key = maker.privateKey) {
  const sha256 = createHash('sha256').update('installer').digest('hex');
  const release = JSON.stringify({ version, file: 'mokara.exe', sha256 });
  files.set('/release.json', release);
  files.set('/release.json.sig', sign(null, Buffer.from(release), key));
  files.set('/mokara.exe', 'installer');
}
const look = (options = {}) =>
  downloadUpdate({
    feed: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    folder,
    publicKey: maker.publicKey.export({ type: 'spki', format: 'pem' }),
    platform: 'win32',
    current: '11.9.0',
    ...options,
  });

test('only a newer version is fetched, and only for Windows', async () => {
  publish('11.9.0');
  expect(await look()).toBeUndefined();
  // Versions are compared number by number: 10 is more than 9, though as text `11.10.0` would come
  // before `11.9.0`.
  publish('11.10.0');
  expect(await look({ platform: 'linux' })).toBeUndefined();
  expect(readFileSync((await look()) ?? '', 'utf8')).toBe('installer');
});

test('what the maker has not signed is never kept', async () => {
  publish('12.0.0', generateKeyPairSync('ed25519').privateKey);
  await expect(look()).rejects.toThrow('not signed by the maker');
  // The first test left an installer with this same digest, which would be returned without any
  // download.
  rmSync(join(folder, 'mokara.exe'), { force: true });
  publish('12.0.0');
  files.set('/mokara.exe', 'something else');
  await expect(look()).rejects.toThrow('not what its maker has signed');
  // One byte over the limit of 10,000, so the download fails before the signature is looked at.
  files.set('/release.json', ' '.repeat(10_001));
  await expect(look()).rejects.toThrow('larger than an update can be');
  await expect(look({ feed: 'http://updates.example' })).rejects.toThrow('has to use https');
});
