import { useSyncExternalStore } from 'react';

const PHONE_BREAKPOINT_PX = 768;
const DESKTOP_BREAKPOINT_PX = 1024;

const whereNoWindowExists = () => false;

function useWindowWidth(query: string, matches: (width: number) => boolean) {
  return useSyncExternalStore(
    (onChange) => {
      const list = window.matchMedia(query);
      list.addEventListener('change', onChange);
      return () => list.removeEventListener('change', onChange);
    },
    () => matches(window.innerWidth),
    whereNoWindowExists,
  );
}

export const useIsPhoneWidth = () =>
  useWindowWidth(
    `(max-width: ${PHONE_BREAKPOINT_PX - 1}px)`,
    (width) => width < PHONE_BREAKPOINT_PX,
  );

export const useIsBelowDesktopWidth = () =>
  useWindowWidth(
    `(max-width: ${DESKTOP_BREAKPOINT_PX - 1}px)`,
    (width) => width < DESKTOP_BREAKPOINT_PX,
  );

let wasTouched = false;

const takesTouch = () =>
  wasTouched || 'ontouchstart' in window || window.navigator.maxTouchPoints > 0;

function subscribeToFirstTouch(onChange: () => void) {
  const remember = () => {
    wasTouched = true;
    onChange();
  };
  window.addEventListener('touchstart', remember, { once: true });
  return () => window.removeEventListener('touchstart', remember);
}

/** True on touch screens. Some report themselves only when they are first touched. */
export const useTouch = () =>
  useSyncExternalStore(subscribeToFirstTouch, takesTouch, whereNoWindowExists);

/** An Android phone says "Mobile"; a tablet does not. */
export const isTabletUserAgent = (userAgent: string) => /ipad|android(?!.*mobile)/i.test(userAgent);

const isTablet = typeof navigator !== 'undefined' && isTabletUserAgent(navigator.userAgent);

export const isTabletDevice = () => isTablet;
