import { jwtVerify, SignJWT } from 'jose';
import { z } from 'zod';
import { json, Refusal } from '../http/answers';
import type { Answer, Area, Call } from '../http/call';
import { readJson } from '../http/json-body';
import {
  addFile,
  isPublic,
  mayRead,
  notFound,
  type Place,
  readStored,
  requireRightToAdd,
} from './files';
import { readUpload } from './uploaded-file';

/** Characters that mean the same in every address. */
const SAFE_NAME = /^[\w/!\-.*'() &$@=;:+,]+$/;

function placeOf(path: string): Place {
  const [bucket = '', ...names] = path.split('/');
  const name = names.join('/');
  if (SAFE_NAME.test(name) && !name.includes('//')) return { bucket, name };
  throw new Refusal(400, { code: 'InvalidKey', message: `Invalid key: ${name}` });
}

async function upload(call: Call, path: string) {
  if (call.headers['x-upsert'] === 'true') {
    throw new Refusal(400, { code: 'invalid_request', message: 'Files are never overwritten' });
  }
  const place = placeOf(path);
  await requireRightToAdd(call.project, call.caller, place);
  const id = await addFile(call.project, call.caller, place, await readUpload(call));
  return json(200, { Id: id, Key: `${place.bucket}/${place.name}` });
}

async function sign(call: Call, path: string) {
  const place = placeOf(path);
  const { expiresIn } = await readJson(
    call,
    z.object({ expiresIn: z.number().int().positive().max(315_360_000) }),
  );
  if (!(await mayRead(call.project, call.caller, place))) throw notFound('Object');
  const token = await new SignJWT({ url: path })
    .setProtectedHeader({ alg: 'HS256' })
    .setExpirationTime(Math.floor(Date.now() / 1000) + expiresIn)
    .sign(call.project.signingKey);
  return json(200, { signedURL: `/object/sign/${path}?token=${token}` });
}

async function deliver(call: Call, path: string): Promise<Answer> {
  const { mimetype, cacheControl, content } = await readStored(call.project, placeOf(path));
  return {
    status: 200,
    headers: {
      'content-type': mimetype,
      'cache-control': cacheControl,
      // A file shows itself and runs nothing, whatever its sender called it.
      'x-content-type-options': 'nosniff',
      'content-security-policy': "default-src 'none'; style-src 'unsafe-inline'; sandbox",
    },
    body: content,
  };
}

async function openSigned(call: Call, path: string) {
  const { payload } = await jwtVerify(call.query.get('token') ?? '', call.project.signingKey, {
    algorithms: ['HS256'],
  }).catch(() => ({ payload: { url: undefined } }));
  if (payload.url === path) return deliver(call, path);
  throw new Refusal(400, { code: 'InvalidJWT', message: 'The link has expired or is not valid' });
}

async function openPublic(call: Call, path: string) {
  if (await isPublic(call.project, placeOf(path).bucket)) return deliver(call, path);
  throw notFound('Bucket');
}

/** The longer prefixes first: a plain upload begins like all the others. */
const routes: [start: string, run: (call: Call, path: string) => Promise<Answer>][] = [
  ['POST object/sign/', sign],
  ['GET object/sign/', openSigned],
  ['GET object/public/', openPublic],
  ['POST object/', upload],
];

export const storageArea: Area = async (call) => {
  const wanted = `${call.method} ${call.path}`;
  const route = routes.find(([start]) => wanted.startsWith(start));
  try {
    if (!route) throw notFound('Object');
    const [start, run] = route;
    return await run(call, wanted.slice(start.length));
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    const { status, failure } = error;
    const body = { statusCode: String(status), error: failure.code, message: failure.message };
    return json(status, body);
  }
};
