/*
 * Starts one server with a self-signed certificate made on the spot, then sends it the same
 * request over TLS, over plain HTTP from its own address and over plain HTTP from another loopback
 * address. The server runs from the loading of the module on, and the closing hook stops it before
 * it removes the certificate's folder.
 */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { type RequestOptions, request } from 'node:http';
import { request as requestSecurely } from 'node:https';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { startHttpServer } from './server';

const folder = mkdtempSync(join(tmpdir(), 'mokara-certificate-'));
const [key, cert] = ['key.pem', 'cert.pem'].map((name) => join(folder, name)) as [string, string];
execFileSync(
  'openssl',
  ['req', '-x509', '-newkey', 'rsa:2048', '-nodes', '-subj', '/CN=localhost'].concat([
    '-keyout',
    key,
    '-out',
    cert,
  ]),
  { stdio: 'ignore' },
);
const server = await startHttpServer({
  findProject: () => undefined,
  areas: { calls: {}, upgrades: {}, stop: async () => {} },
  page: async () => ({ status: 200, headers: {}, body: 'The page' }),
  port: 0,
  certificate: { key: readFileSync(key, 'utf8'), cert: readFileSync(cert, 'utf8') },
});
afterAll(async () => {
  await server.stop();
  rmSync(folder, { recursive: true });
});

const ask = (send: typeof request, options: RequestOptions = {}) =>
  new Promise((resolve, reject) => {
    const target = { host: '127.0.0.1', port: server.port, path: '/tabs', ...options };
    // Differs from the address that is dialled, so the redirect below shows that its host is taken
    // from this header.
    const headers = { host: `soda.example:${server.port}` };
    send({ ...target, headers, rejectUnauthorized: false } as RequestOptions, (answer) => {
      answer.resume();
      resolve([answer.statusCode, answer.headers.location]);
    })
      .on('error', reject)
      .end();
  });

test('one port speaks HTTPS to everybody, and plain HTTP to this machine alone', async () => {
  expect(await ask(requestSecurely)).toEqual([200, undefined]);
  expect(await ask(request)).toEqual([200, undefined]);
  expect(await ask(request, { localAddress: '127.0.0.2' })).toEqual([
    308,
    `https://soda.example:${server.port}/tabs`,
  ]);
});
