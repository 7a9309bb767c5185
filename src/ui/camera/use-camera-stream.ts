import { useCallback, useEffect, useRef, useState } from 'react';

export type FacingMode = 'environment' | 'user';
export type CameraErrorKind = 'denied' | 'notfound' | 'generic';

const ERROR_KINDS: Record<string, CameraErrorKind> = {
  NotAllowedError: 'denied',
  PermissionDeniedError: 'denied',
  NotFoundError: 'notfound',
  DevicesNotFoundError: 'notfound',
};

const stop = (stream: MediaStream | null) => {
  for (const track of stream?.getTracks() ?? []) track.stop();
};

/** The live picture of the camera, for as long as its view is shown. */
export function useCameraStream(facingMode: FacingMode) {
  const [stream, setStream] = useState<MediaStream | null>(null);
  const [errorKind, setErrorKind] = useState<CameraErrorKind | null>(null);
  const current = useRef<MediaStream | null>(null);
  /** The answer to the question for permission may come after the view is gone. */
  const newestStart = useRef(0);

  const end = useCallback(() => {
    newestStart.current += 1;
    stop(current.current);
    current.current = null;
  }, []);

  const start = useCallback(async () => {
    end();
    const thisStart = newestStart.current;
    setStream(null);
    setErrorKind(null);
    // Browsers offer cameras on secure pages only; a register opened as http://192.168.… is none.
    if (!navigator.mediaDevices) {
      setErrorKind('notfound');
      return;
    }
    try {
      const fresh = await navigator.mediaDevices.getUserMedia({
        video: { facingMode, width: { ideal: 1280 }, height: { ideal: 960 } },
        audio: false,
      });
      if (thisStart !== newestStart.current) {
        stop(fresh);
        return;
      }
      current.current = fresh;
      setStream(fresh);
    } catch (error) {
      if (thisStart !== newestStart.current) return;
      console.error('Error accessing camera:', error);
      setErrorKind(ERROR_KINDS[error instanceof Error ? error.name : ''] ?? 'generic');
    }
  }, [facingMode, end]);

  useEffect(() => {
    const timer = setTimeout(start);
    return () => {
      clearTimeout(timer);
      end();
    };
  }, [start, end]);

  return { stream, errorKind, restart: start };
}
