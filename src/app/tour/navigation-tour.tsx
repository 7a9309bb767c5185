import { useEffect } from 'react';
import { useLocation } from 'react-router';
import { useTranslator } from '../../i18n/language-context';
import { isDialogOpen } from '../../ui/is-dialog-open';
import { isSomebodyBusy } from '../../ui/is-somebody-busy';
import { useIsPhoneWidth } from '../../ui/use-device';
import { markTourSeen, useTourState } from './tour-state';
import { getTourSurface } from './tour-surface';

/** Shows a newcomer the way between the register and the office. Draws nothing itself. */
export function NavigationTour() {
  const surface = getTourSurface(useLocation().pathname, useIsPhoneWidth());
  /** 0 while nobody wants it; each wish is another number. */
  const wish = useTourState((state) =>
    state.isSeen || state.isSuppressed ? 0 : state.replays + 1,
  );
  const isAskedFor = useTourState((state) => state.replays > 0);
  const translator = useTranslator();

  useEffect(() => {
    if (wish === 0 || !surface) return;
    const stop = new AbortController();
    // It would lie over a dialog, and over the button that somebody is about to press.
    const isInTheWay = isAskedFor ? isDialogOpen : isSomebodyBusy;
    // Fetched for the few who have not seen it.
    import('./show-tour')
      .then(({ showTour }) => showTour(surface, translator, isInTheWay, stop.signal))
      .then((hasEnded) => {
        if (hasEnded) markTourSeen();
      })
      .catch((error) => console.warn('The navigation tour could not be shown', error));
    return () => stop.abort();
  }, [wish, isAskedFor, surface, translator]);

  return null;
}
