// Opens the page without a connection. The build puts two lists before this: REGISTER_FILES, which are
// fetched ahead, and OTHER_FILES, which follow while the page is in use.
const CACHE = 'page';
const INDEX = '/';
const PATIENCE_MS = 4_000;
const FILE_PATIENCE_MS = 15_000;
const isOurs = (path) => REGISTER_FILES.includes(path) || OTHER_FILES.includes(path);

async function findMissing(paths) {
  const cache = await caches.open(CACHE);
  const kept = (await cache.keys()).map(({ url }) => new URL(url).pathname);
  return paths.filter((path) => !kept.includes(path));
}

async function keepPage() {
  const cache = await caches.open(CACHE);
  await cache.addAll(await findMissing(REGISTER_FILES));
  // Last, so that the kept index never asks for an asset that is not kept.
  await cache.add(INDEX);
}

/**
 * Safari never asks again for a module that failed once: a page of the office that somebody opened
 * during an outage would stay shut. One file at a time, for the register needs the line.
 */
async function keepOffice() {
  const cache = await caches.open(CACHE);
  for (const path of await findMissing(OTHER_FILES)) {
    const signal = AbortSignal.timeout(FILE_PATIENCE_MS);
    // It may be there at the next start.
    await cache.add(new Request(path, { signal })).catch((error) => {
      console.warn(`${path} could not be kept:`, error);
    });
  }
}

async function forgetOldFiles() {
  const cache = await caches.open(CACHE);
  for (const request of await cache.keys()) {
    const { pathname } = new URL(request.url);
    if (pathname !== INDEX && !isOurs(pathname)) await cache.delete(request);
  }
}

/** The server's page tells where the registry is, so the kept one is for emergencies only. */
async function openPage(request) {
  try {
    const answer = await fetch(request, { signal: AbortSignal.timeout(PATIENCE_MS) });
    if (answer.status < 500) return answer;
  } catch {
    // No connection, or one that hangs.
  }
  return (await caches.match(INDEX)) ?? Response.error();
}

async function openFile(request) {
  const kept = await caches.match(request, { ignoreVary: true });
  if (kept) return kept;
  const answer = await fetch(request);
  if (answer.ok) {
    const copy = answer.clone();
    // A full disk must not keep a page from opening.
    const keep = async () => (await caches.open(CACHE)).put(request, copy);
    keep().catch((error) => console.warn('A file could not be kept:', error));
  }
  return answer;
}

self.addEventListener('install', (event) => {
  event.waitUntil(keepPage().then(() => self.skipWaiting()));
});

self.addEventListener('activate', (event) => {
  event.waitUntil(forgetOldFiles().then(() => self.clients.claim()));
  // Not waited for, here and below: the page would wait as well, or the next version.
  void keepOffice();
});

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (origin !== self.location.origin || request.method !== 'GET') return;
  if (request.mode === 'navigate') {
    event.respondWith(openPage(request));
    void keepOffice();
  } else if (isOurs(pathname)) event.respondWith(openFile(request));
});
