import { Suspense, useEffect } from 'react';
import { type LazyPage, lazyPage, ShowPage } from '../../ui/lazy-page';

const panel = lazyPage('TabDetailPanel', () => import('./tab-detail-panel'));
const modals = lazyPage('TabModals', () => import('./tab-modals'));

const Fetched = ({ page }: { page: LazyPage }) => (
  <Suspense>
    <ShowPage page={page} />
  </Suspense>
);

/** The selected tab, and the screens that open from it: modules of their own, as the list comes first. */
export const FetchedTabDetail = () => <Fetched page={panel} />;
export const FetchedTabModals = () => <Fetched page={modals} />;

/** Fetches them while somebody looks at the list, so that the first tap finds them there. */
export function useTabScreensAtHand() {
  useEffect(() => {
    Promise.all([panel.fetch(), modals.fetch()]).catch((error) => {
      // Shown, they are fetched again, and then a failure reaches somebody.
      console.warn('The screens of a tab could not be fetched ahead:', error);
    });
  }, []);
}
