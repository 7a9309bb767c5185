import { isDesktopApp } from './environment';

type Navigate = (path: string, options?: { replace?: boolean }) => void;

let navigate: Navigate | null = null;
/** Asked for before the router was there, as a fast start does. */
let waitingPath: string | null = null;

/** The router lends its navigation to stores and services for as long as it is mounted. */
export function setNavigateFunction(next: Navigate | null) {
  navigate = next;
  if (!next || !waitingPath) return;
  next(waitingPath, { replace: true });
  waitingPath = null;
}

/** Goes to a page from outside the screens, in place of the one shown. */
export function navigateTo(path: string) {
  const target = `/${path.replace(/^\//, '')}`;
  if (isDesktopApp()) {
    // Setting the same address again would look like a step back to the page that listens for it.
    if (currentPath() !== target) window.location.hash = `#${target}`;
    return;
  }
  if (navigate) navigate(target, { replace: true });
  else waitingPath = target;
}

export const goToSignIn = () => navigateTo('/auth');

/** In the desktop program the path stands behind the "#" of the address. */
export function currentPath(): string {
  if (!isDesktopApp()) return window.location.pathname;
  return window.location.hash.replace(/^#/, '').replace(/\?.*$/, '');
}

export function isOnFastSwitchRoute(): boolean {
  const path = currentPath();
  return path === '/fast-switch' || path.startsWith('/fast-switch/');
}
