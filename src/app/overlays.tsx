import { useEffect, useState } from 'react';
import { UnkeptWarning } from '../outbox/unkept-warning';
import { lazyPart } from '../ui/lazy-page';
import { PwaInstallPrompt } from './launch/install-prompt';
import { OfflineBanner } from './offline-banner';

const Announcements = lazyPart('Announcements', () => import('./announcements'));

/** By then the first screen is there; what was to be told meanwhile shows now. */
const ANNOUNCE_AFTER_MS = 1_000;
const TRY_AGAIN_AFTER_MS = 5_000;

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
      <OfflineBanner />
      <UnkeptWarning />
      <PwaInstallPrompt />
      {isTimeToAnnounce && <Announcements />}
    </>
  );
}
