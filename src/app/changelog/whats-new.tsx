import { useLayoutEffect } from 'react';
import { useQuietMoment } from '../../ui/is-somebody-busy';
import { useShieldUnasked } from '../../ui/tap-shield';
import { setTourSuppressed } from '../tour/tour-state';
import { useWhatsNew } from './use-whats-new';
import { WhatsNewDialog } from './whats-new-dialog';

/** The tour waits until the news were read. */
export function WhatsNew() {
  const { showModal, changes, handleModalClose } = useWhatsNew();
  const isOpen = useQuietMoment(showModal);
  useLayoutEffect(() => setTourSuppressed(showModal), [showModal]);
  useShieldUnasked(isOpen);

  return <WhatsNewDialog open={isOpen} onOpenChange={handleModalClose} changes={changes} />;
}
