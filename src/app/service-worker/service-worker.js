// Opens the page without a connection. The build puts FILES before this: the paths of its assets.
const CACHE = 'page';
const INDEX = '/';
const PATIENCE_MS = 4_000;

async function keepPage() {
  const cache = await caches.open(CACHE);
  const kept = (await cache.keys()).map(({ url }) => new URL(url).pathname);
  await cache.addAll(FILES.filter((path) => !kept.includes(path)));
  // Last, so that the kept index never asks for an asset that is not kept.
  await cache.add(INDEX);
}

async function forgetOldFiles() {
  const cache = await caches.open(CACHE);
  for (const request of await cache.keys()) {
    const { pathname } = new URL(request.url);
    if (pathname !== INDEX && !FILES.includes(pathname)) await cache.delete(request);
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

const openFile = async (request) =>
  (await caches.match(request, { ignoreVary: true })) ?? fetch(request);

self.addEventListener('install', (event) => {
  event.waitUntil(keepPage().then(() => self.skipWaiting()));
});

self.addEventListener('activate', (event) => {
  event.waitUntil(forgetOldFiles().then(() => self.clients.claim()));
});

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (origin !== self.location.origin || request.method !== 'GET') return;
  if (request.mode === 'navigate') event.respondWith(openPage(request));
  else if (FILES.includes(pathname)) event.respondWith(openFile(request));
});
