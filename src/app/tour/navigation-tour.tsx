import { useEffect } from 'react';
import { useLocation } from 'react-router';
import { useTranslator } from '../../i18n/language-context';
import { useIsPhoneWidth } from '../../ui/use-device';
import { markTourSeen, useTourState } from './tour-state';
import { getTourSurface } from './tour-surface';

/** Shows a newcomer the way between the register and the office. Draws nothing itself. */
export function NavigationTour() {
  const surface = getTourSurface(useLocation().pathname, useIsPhoneWidth());
  const isWanted = useTourState((state) => !state.isSeen && !state.isSuppressed);
  const translator = useTranslator();

  useEffect(() => {
    if (!isWanted || !surface) return;
    const stop = new AbortController();
    // Fetched for the few who have not seen it.
    import('./show-tour')
      .then(({ showTour }) => showTour(surface, translator, stop.signal))
      .then((hasEnded) => {
        if (hasEnded) markTourSeen();
      })
      .catch((error) => console.warn('The navigation tour could not be shown', error));
    return () => stop.abort();
  }, [isWanted, surface, translator]);

  return null;
}
