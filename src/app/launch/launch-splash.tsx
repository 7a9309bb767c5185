/*
 * Lays a black layer with a picture or a video over the already rendered program, until whichever
 * is shown reports its end.
 */
import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { getLaunchMediaKind } from '../../platform/environment';
import { LaunchVideo } from './launch-video';

const SPLASH_IMAGE_MS = 1_500;

const imageUrl = `${import.meta.env.BASE_URL}splash/mokara-launch.png`;

/** A picture or a short film over the program while it starts as an app; the program does not wait. */
export function LaunchSplash({ children }: { children: ReactNode }) {
  const [kind, setKind] = useState(getLaunchMediaKind);
  // Kept stable because the effects of both children depend on it: a new function on each render
  // would start their timers afresh.
  const finish = useCallback(() => setKind('none'), []);
  return (
    <>
      {children}
      {kind !== 'none' && (
        <div aria-hidden className="fixed inset-0 z-1000 bg-black">
          {kind === 'video' ? <LaunchVideo onEnd={finish} /> : <LaunchPicture onEnd={finish} />}
        </div>
      )}
    </>
  );
}

/**
 * Ends after 1.5 seconds, or at once if the picture cannot be loaded.
 */
function LaunchPicture({ onEnd }: { onEnd: () => void }) {
  useEffect(() => {
    const timer = setTimeout(onEnd, SPLASH_IMAGE_MS);
    return () => clearTimeout(timer);
  }, [onEnd]);
  return (
    <img
      src={imageUrl}
      alt=""
      decoding="async"
      onError={onEnd}
      className="size-full object-contain"
    />
  );
}
