import { NotificationToaster } from '../ui/notification-toaster';
import { Toaster } from '../ui/toaster';
import { WhatsNew } from './changelog/whats-new';
import { PwaInstallPrompt } from './launch/install-prompt';
import { OfflineBanner } from './offline-banner';
import { ServiceWorkerUpdateDialogs } from './service-worker/service-worker-dialogs';
import { MobileUpdatePrompt } from './updates/mobile-update-prompt';

/** What may show over or above any page, signed in or not. */
export function Overlays() {
  return (
    <>
      <ServiceWorkerUpdateDialogs />
      <MobileUpdatePrompt />
      <OfflineBanner />
      <Toaster />
      <NotificationToaster />
      <PwaInstallPrompt />
      <WhatsNew />
    </>
  );
}
