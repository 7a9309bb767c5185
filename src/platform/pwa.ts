import {
  getDisplayMode,
  getUserAgent,
  isInstalledPwa,
  isMobileUserAgent,
  isPwaInstallable,
} from './environment';

/** For support: what kind of window this is. */
export function logPwaStatus() {
  console.log('PWA Status:', {
    isInstalled: isInstalledPwa(),
    isInstallable: isPwaInstallable(),
    displayMode: getDisplayMode(),
    isOnMobile: isMobileUserAgent(),
    userAgent: getUserAgent(),
    orientation: screen.orientation?.type ?? 'unknown',
  });
}

/** An installed app learns its new size only some time after the tablet was turned. */
export function installOrientationResizeFix() {
  if (!isInstalledPwa()) return;
  const announce = () => setTimeout(() => window.dispatchEvent(new Event('resize')), 100);
  window.addEventListener('orientationchange', announce);
}
