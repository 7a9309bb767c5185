import { useEffect, useState } from 'react';
import { UnkeptWarning } from '../outbox/unkept-warning';
import { lazyPart } from '../ui/lazy-page';
import { PwaInstallPrompt } from './launch/install-prompt';
import { OfflineBanner } from './offline-banner';

const Announcements = lazyPart('Announcements', () => import('./announcements'));

/** By then the first screen is there; what was to be told meanwhile shows now. */
const ANNOUNCE_AFTER_MS = 1_000;
const TRY_AGAIN_AFTER_MS = 5_000;

/** Dialogs begin below the warnings: an open tab fills a phone's screen. */
function leaveRoom(warnings: HTMLElement | null) {
  if (!warnings) return;
  const { style } = document.documentElement;
  const observer = new ResizeObserver(() =>
    style.setProperty('--banner-height', `${warnings.offsetHeight}px`),
  );
  observer.observe(warnings);
  return () => {
    observer.disconnect();
    style.removeProperty('--banner-height');
  };
}

/** What may show over or above any page, signed in or not. */
export function Overlays() {
  const [isTimeToAnnounce, setIsTimeToAnnounce] = useState(false);
  useEffect(() => {
    let timer = setTimeout(announce, ANNOUNCE_AFTER_MS);
    // Shown before it is there, it would take the whole program down when the connection drops now.
    async function announce() {
      try {
        await Announcements.fetch();
        setIsTimeToAnnounce(true);
      } catch {
        timer = setTimeout(announce, TRY_AGAIN_AFTER_MS);
      }
    }
    return () => clearTimeout(timer);
  }, []);
  return (
    <>
      <div ref={leaveRoom} className="relative z-51">
        <OfflineBanner />
        <UnkeptWarning />
      </div>
      <PwaInstallPrompt />
      {isTimeToAnnounce && <Announcements />}
    </>
  );
}
