import { useEffect } from 'react';
import { useTranslator } from '../i18n/language-context';
import { askForInterruptedTickets } from '../printing/orders/print-tickets';
import { NotificationToaster } from '../ui/notification-toaster';
import { WhatsNew } from './changelog/whats-new';
import { ServiceWorkerUpdateDialogs } from './service-worker/service-worker-dialogs';
import { MobileUpdatePrompt } from './updates/mobile-update-prompt';

/** Messages to whoever is in front of the screen, and news of the program itself. */
export function Announcements() {
  const translator = useTranslator();
  useEffect(() => askForInterruptedTickets(translator), [translator]);
  return (
    <>
      <ServiceWorkerUpdateDialogs />
      <MobileUpdatePrompt />
      <NotificationToaster />
      <WhatsNew />
    </>
  );
}
