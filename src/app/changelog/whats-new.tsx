import { useLayoutEffect } from 'react';
import { useAuthStore } from '../../session/auth-store';
import { useQuietMoment } from '../../ui/is-somebody-busy';
import { useShieldUnasked } from '../../ui/tap-shield';
import { setTourSuppressed } from '../tour/tour-state';
import { useWhatsNew } from './use-whats-new';
import { WhatsNewDialog } from './whats-new-dialog';

/** The tour waits until the news were read. */
export function WhatsNew() {
  const { showModal, changes, handleModalClose } = useWhatsNew();
  // On the sign-in page they would take the keys from whoever wants to begin.
  const isSignedIn = useAuthStore((state) => state.isAuthenticated);
  const isOpen = useQuietMoment(showModal && isSignedIn);
  useLayoutEffect(() => setTourSuppressed(showModal), [showModal]);
  useShieldUnasked(isOpen);

  return <WhatsNewDialog open={isOpen} onOpenChange={handleModalClose} changes={changes} />;
}
