/*
 * Shows a loader with the seconds waited and, once patience runs out, buttons to refresh the
 * session or go to the sign-in. One timer, started on mount and cleared on unmount, drives both
 * the count and the offer.
 */
import { useEffect, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { goToSignIn } from '../../platform/navigation';
import { refreshSession } from '../../session/refresh-session';
import { BoltLoader } from '../../ui/bolt-loader';
import { Button } from '../../ui/button';

/**
 * Compared with whole seconds and "greater than": 3.9 s counts as 3 and offers nothing, 4.0 s
 * does.
 */
const PATIENCE_S = 3;

/** The device is still finding out who is signed in; after a while there is a way out. */
export function SlowStart() {
  const translator = useTranslator();
  const [seconds, setSeconds] = useState(0);
  const [offersWayOut, setOffersWayOut] = useState(false);

  useEffect(() => {
    // Time is measured from the clock instead of counting ticks, since browsers slow down timers
    // in hidden tabs.
    const start = Date.now();
    const timer = setInterval(() => {
      const elapsed = Math.floor((Date.now() - start) / 1_000);
      setSeconds(elapsed);
      if (elapsed > PATIENCE_S) setOffersWayOut(true);
    }, 1_000);
    return () => clearInterval(timer);
  }, []);

  const retry = async () => {
    // The buttons stay while the refresh runs, and also if it fails, as the next line is then
    // skipped.
    await refreshSession();
    setOffersWayOut(false);
  };

  return (
    <div className="flex grow flex-col items-center justify-center gap-3 p-4 text-muted-foreground">
      <BoltLoader size="lg" />
      <p>{translator('Global.loading')}</p>
      {seconds > 0 && (
        <p className="text-sm">
          {translator('Global.elapsedTime')}: {seconds}s
        </p>
      )}
      {offersWayOut && (
        <>
          <p className="text-sm">{translator('Global.moreTimeThanExpected')}</p>
          <div className="flex gap-2 text-foreground">
            <Button size="sm" variant="outline" onClick={retry}>
              {translator('Global.retry')}
            </Button>
            <Button size="sm" variant="outline" onClick={goToSignIn}>
              {translator('Global.goToLogin')}
            </Button>
          </div>
        </>
      )}
    </div>
  );
}
