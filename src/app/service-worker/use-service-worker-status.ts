import { useEffect, useState } from 'react';
import { isDesktopApp, isInstalledPwa, isNativeApp } from '../../platform/environment';
import { untilNobodyIsBusy } from '../../ui/is-somebody-busy';

const LOOK_FOR_UPDATE_EVERY_MS = 60 * 60_000;

/** The shells carry the page inside, and plain http pages get no service worker. */
const isWanted = () =>
  import.meta.env.PROD && !isDesktopApp() && !isNativeApp() && 'serviceWorker' in navigator;

/** A new service worker has brought its own page along, which names the program it belongs to. */
async function isPageOutdated() {
  const program = document.querySelector<HTMLScriptElement>('script[type=module][src]');
  const newest = await (await caches.match('/'))?.text();
  return program !== null && newest?.includes(new URL(program.src).pathname) === false;
}

async function offerUpdate(offer: () => void) {
  if (!(await isPageOutdated())) return;
  // "Update Now" would throw away the order that is being put together, or the payment that is typed in.
  await untilNobodyIsBusy();
  offer();
}

/** Keeps the page on the device, and tells when a newer one arrived while this one is open. */
export function useServiceWorkerStatus() {
  const [needRefresh, setNeedRefresh] = useState(false);
  const [offlineReady, setOfflineReady] = useState(false);

  useEffect(() => {
    if (!isWanted()) return;
    const { serviceWorker } = navigator;
    const warn = (error: unknown) => console.warn('The page is not kept for offline use:', error);
    let isFirst = serviceWorker.controller === null;
    const onChange = () => {
      // A browser tab need not announce it; whoever installed the program wants to know.
      if (isFirst) untilNobodyIsBusy().then(() => setOfflineReady(isInstalledPwa()));
      else offerUpdate(() => setNeedRefresh(true)).catch(warn);
      isFirst = false;
    };
    serviceWorker.addEventListener('controllerchange', onChange);
    const registration = serviceWorker.register('/service-worker.js');
    registration.catch(warn);
    const timer = setInterval(
      () => void registration.then((registered) => registered.update()).catch(warn),
      LOOK_FOR_UPDATE_EVERY_MS,
    );
    return () => {
      serviceWorker.removeEventListener('controllerchange', onChange);
      clearInterval(timer);
    };
  }, []);

  return {
    needRefresh,
    setNeedRefresh,
    offlineReady,
    setOfflineReady,
    updateServiceWorker: () => window.location.reload(),
  };
}
