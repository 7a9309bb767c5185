import { useLayoutEffect } from 'react';
import { setTourSuppressed } from '../tour/tour-state';
import { useWhatsNew } from './use-whats-new';
import { WhatsNewDialog } from './whats-new-dialog';

/** The tour waits while the news are on the screen. */
export function WhatsNew() {
  const { showModal, changes, handleModalClose } = useWhatsNew();
  useLayoutEffect(() => setTourSuppressed(showModal), [showModal]);
  return <WhatsNewDialog open={showModal} onOpenChange={handleModalClose} changes={changes} />;
}
