import { Refusal } from '../http/answers';
import type { Call } from '../http/call';

export interface UploadedFile {
  content: Buffer;
  type: string;
  cacheControl: string;
}

const unreadable = () =>
  new Refusal(400, { code: 'invalid_request', message: 'The upload holds no readable file' });

/** Browsers send a photo as a form with one file, programs may send its bytes alone. */
export async function readUpload(call: Call): Promise<UploadedFile> {
  const body = await call.readBody();
  const type = call.headers['content-type'] ?? 'application/octet-stream';
  if (!type.startsWith('multipart/form-data')) {
    return { content: body, type, cacheControl: call.headers['cache-control'] ?? 'no-cache' };
  }
  const form = await new Response(new Uint8Array(body), { headers: { 'content-type': type } })
    .formData()
    .catch(() => {
      throw unreadable();
    });
  const file = [...form.values()].find((value) => value instanceof File);
  if (!file) throw unreadable();
  const seconds = Number(form.get('cacheControl')) || 0;
  return {
    content: Buffer.from(await file.arrayBuffer()),
    type: file.type || 'application/octet-stream',
    cacheControl: `max-age=${seconds}`,
  };
}
