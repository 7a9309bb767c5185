import { useEffect } from 'react';
import { afterPaint } from '../../platform/after-paint';
import { lazyPart } from '../../ui/lazy-page';

/** The selected tab, and the screens that open from the list: modules of their own, as the list comes first. */
export const FetchedTabDetail = lazyPart('TabDetailPanel', () => import('./tab-detail-panel'));
export const FetchedTabModals = lazyPart('TabModals', () => import('./tab-modals'));
export const FetchedDetailsModal = lazyPart('TabDetailsModal', () => import('./tab-details-modal'));
export const FetchedNewTabDialog = lazyPart(
  'NewTabDialog',
  () => import('../tab-list/new-tab-dialog'),
);

export const FetchedPendingInvoice = lazyPart(
  'PendingInvoice',
  () => import('../close-tab/pending-invoice'),
);

const screens = [FetchedTabDetail, FetchedTabModals, FetchedDetailsModal, FetchedNewTabDialog];

/** Fetches them while somebody looks at the list, so that the first tap finds them there. */
export function useTabScreensAtHand(isListThere: boolean) {
  useEffect(() => {
    if (!isListThere) return;
    afterPaint(() => {
      Promise.all(screens.map((screen) => screen.fetch())).catch((error) => {
        // Shown, they are fetched again, and then a failure reaches somebody.
        console.warn('The screens of a tab could not be fetched ahead:', error);
      });
    });
  }, [isListThere]);
}
