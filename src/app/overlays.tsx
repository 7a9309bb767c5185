import { NotificationToaster } from '../ui/notification-toaster';
import { Toaster } from '../ui/toaster';
import { WhatsNew } from './changelog/whats-new';
import { OfflineBanner } from './offline-banner';
import { MobileUpdatePrompt } from './updates/mobile-update-prompt';

/** What may show over or above any page, signed in or not. */
export function Overlays() {
  return (
    <>
      <MobileUpdatePrompt />
      <OfflineBanner />
      <Toaster />
      <NotificationToaster />
      <WhatsNew />
    </>
  );
}
