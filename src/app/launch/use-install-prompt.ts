/*
 * Catches the browser's offer to install the program and holds it until the person decides. The
 * offer becomes visible five seconds after it arrives, and is withdrawn by a dismissal, an
 * installation or a finished prompt. A dismissal is remembered in session storage, so it does not
 * outlast the browser session.
 */
import { useEffect, useState } from 'react';
import { isInstalledPwa } from '../../platform/environment';
import { readStoredText, writeStoredText } from '../../platform/storage';

/** Chromium's own; other browsers install by their menus. */
interface InstallEvent extends Event {
  prompt: () => Promise<void>;
  userChoice: Promise<{ outcome: 'accepted' | 'dismissed' }>;
}

const DISMISSED_KEY = 'pwa-install-dismissed';
/** Nobody is interrupted while opening the program. */
const SHOW_AFTER_MS = 5_000;

export function useInstallPrompt() {
  const [event, setEvent] = useState<InstallEvent | null>(null);
  const [isVisible, setIsVisible] = useState(false);
  const [isDismissed, setIsDismissed] = useState(
    () => isInstalledPwa() || Boolean(readStoredText(DISMISSED_KEY, 'session')),
  );

  useEffect(() => {
    // Once dismissed, the cleanup of the previous run has removed the listeners and none are added
    // again.
    if (isDismissed) return;
    let timer: ReturnType<typeof setTimeout>;
    const finish = () => setIsDismissed(true);
    const keep = (offered: Event) => {
      // Holds back the browser's own prompt, so that the kept event can be used later from our
      // button.
      offered.preventDefault();
      setEvent(offered as InstallEvent);
      clearTimeout(timer);
      timer = setTimeout(() => setIsVisible(true), SHOW_AFTER_MS);
    };
    window.addEventListener('beforeinstallprompt', keep);
    window.addEventListener('appinstalled', finish);
    return () => {
      clearTimeout(timer);
      window.removeEventListener('beforeinstallprompt', keep);
      window.removeEventListener('appinstalled', finish);
    };
  }, [isDismissed]);

  const install = async () => {
    if (!event) return;
    try {
      await event.prompt();
      const { outcome } = await event.userChoice;
      console.log(`User ${outcome} the install prompt`);
      // An event can prompt only once, so it is dropped whatever the answer was.
      setEvent(null);
      // The browser may offer it again at once.
      setIsVisible(false);
    } catch (error) {
      console.error('Error showing install prompt:', error);
    }
  };

  const dismiss = () => {
    writeStoredText(DISMISSED_KEY, 'true', 'session');
    setIsDismissed(true);
  };

  return { isOffered: event !== null && isVisible && !isDismissed, install, dismiss };
}
