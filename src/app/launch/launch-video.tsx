/*
 * Plays the launch video once and calls onEnd when it ends, fails, starts too late or runs too
 * long. More than one of these can happen, so onEnd has to bear repeated calls.
 */
import { useEffect, useRef } from 'react';

const SPLASH_VIDEO_MAX_MS = 5_000;
const SPLASH_VIDEO_READY_TIMEOUT_MS = 1_500;

const videoUrl = `${import.meta.env.BASE_URL}splash/launch.mp4`;
const TRANSPARENT =
  'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7';

/** Some web views play nothing with sound until they were touched. */
async function play(video: HTMLVideoElement) {
  try {
    await video.play();
  } catch {
    video.muted = true;
    // Sets the attribute, which iOS looks at.
    video.defaultMuted = true;
    await video.play();
  }
}

export function LaunchVideo({ onEnd }: { onEnd: () => void }) {
  const element = useRef<HTMLVideoElement>(null);

  useEffect(() => {
    const video = element.current;
    if (!video) return;
    let hasStarted = false;
    // The event and the check of readyState can both lead here; the flag lets the video start
    // once.
    const start = () => {
      if (hasStarted) return;
      hasStarted = true;
      play(video).catch(onEnd);
    };
    video.addEventListener('canplay', start);
    // The video may have become playable before the listener was added, and then the event would
    // not come.
    if (video.readyState >= HTMLMediaElement.HAVE_FUTURE_DATA) start();
    // Both count from mounting: a video that starts after 1.2 seconds has at most 3.8 left.
    const timers = [
      setTimeout(() => !hasStarted && onEnd(), SPLASH_VIDEO_READY_TIMEOUT_MS),
      setTimeout(onEnd, SPLASH_VIDEO_MAX_MS),
    ];
    return () => {
      video.removeEventListener('canplay', start);
      timers.forEach(clearTimeout);
    };
  }, [onEnd]);

  return (
    // biome-ignore lint/a11y/useMediaCaption: it says nothing.
    <video
      ref={element}
      src={videoUrl}
      poster={TRANSPARENT}
      preload="auto"
      playsInline
      disablePictureInPicture
      disableRemotePlayback
      onEnded={onEnd}
      onError={onEnd}
      className="size-full object-cover"
    />
  );
}
