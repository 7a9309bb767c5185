import { holdWindow, isWindowOpen, windowId } from '../../platform/open-windows';
import { within } from '../../platform/patience';
import { generateUuid } from '../../platform/uuid';

/** A broken file system may never answer, and the guest wants an invoice all the same. */
const PATIENCE_MS = 10_000;

type SentRequest = { method: string; headers: Record<string, string>; body?: string };

/**
 * Sends as `fetch` does, and at most once. A browser repeats a request by itself when the connection
 * breaks before the answer, and a document that was asked for twice exists twice. Here the body is a file
 * that is gone as soon as it was sent: there is nothing left to repeat.
 *
 * The browser reports that up to a tenth of a second late; if the connection breaks before, it still
 * repeats. Without a file system, as on a page that came over plain HTTP, it does so at any time.
 */
export async function sendOnce(url: string, request: SentRequest): Promise<Response> {
  const name = `${windowId} ${generateUuid()}`;
  try {
    const file = await within(PATIENCE_MS, setAside(name, request.body)).catch(() => undefined);
    return await (file ? sendFile(url, request, file, () => remove(name)) : fetch(url, request));
  } finally {
    void remove(name);
    void removeLeftovers().catch(ignore);
  }
}

const ignore = () => {};

/** Of this page alone, and nothing else is kept there. */
const openFolder = async () => navigator.storage.getDirectory();

async function setAside(name: string, text = '') {
  await holdWindow();
  const handle = await (await openFolder()).getFileHandle(name, { create: true });
  const writer = await handle.createWritable();
  await writer.write(text);
  await writer.close();
  return handle.getFile();
}

const remove = (name: string) =>
  openFolder()
    .then((folder) => folder.removeEntry(name))
    .catch(ignore);

/** A window that was closed in the middle leaves a customer's data behind. */
async function removeLeftovers() {
  for await (const name of (await openFolder()).keys()) {
    const [window = ''] = name.split(' ');
    if (window !== windowId && !(await isWindowOpen(window))) await remove(name);
  }
}

function sendFile(
  url: string,
  { method, headers }: SentRequest,
  file: File,
  onSent: () => void,
): Promise<Response> {
  return new Promise((resolve, reject) => {
    const call = new XMLHttpRequest();
    call.open(method, url);
    for (const [name, value] of Object.entries(headers)) call.setRequestHeader(name, value);
    call.upload.onload = onSent;
    call.onload = () => resolve(new Response(call.responseText || null, { status: call.status }));
    call.onerror = () => reject(new TypeError('Failed to fetch'));
    call.send(file);
  });
}
