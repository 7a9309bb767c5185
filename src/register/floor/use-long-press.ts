import { type PointerEvent, type SyntheticEvent, useEffect, useRef, useState } from 'react';

const HOLD_MS = 500;
const MOVE_TOLERANCE_PX = 10;

type Press = { target: HTMLElement; x: number; y: number; timer: ReturnType<typeof setTimeout> };

/** A finger held on an element that fits the selector, and let go again. A mouse has other ways. */
export function useLongPress(selector: string, onLongPress: (target: HTMLElement) => void) {
  const [armedTarget, setArmedTarget] = useState<HTMLElement | null>(null);
  const press = useRef<Press | null>(null);
  const hasFired = useRef(false);

  const cancel = () => {
    clearTimeout(press.current?.timer);
    press.current = null;
    setArmedTarget(null);
  };
  useEffect(() => () => clearTimeout(press.current?.timer), []);

  const handlers = {
    onPointerDown: (event: PointerEvent) => {
      hasFired.current = false;
      if (event.pointerType === 'mouse' || !event.isPrimary) return;
      const target = (event.target as Element).closest<HTMLElement>(selector);
      if (!target) return;
      const arm = () => {
        setArmedTarget(target);
        navigator.vibrate?.(10);
      };
      press.current = {
        target,
        x: event.clientX,
        y: event.clientY,
        timer: setTimeout(arm, HOLD_MS),
      };
    },
    onPointerMove: ({ clientX, clientY }: PointerEvent) => {
      const start = press.current;
      if (!start) return;
      if (Math.hypot(clientX - start.x, clientY - start.y) > MOVE_TOLERANCE_PX) cancel();
    },
    onPointerUp: () => {
      cancel();
      if (!armedTarget) return;
      hasFired.current = true;
      // The release is also a click, which must not reach what is shown under the finger now.
      setTimeout(() => onLongPress(armedTarget));
    },
    onTouchEnd: (event: SyntheticEvent) => hasFired.current && event.preventDefault(),
    onPointerCancel: cancel,
    onContextMenu: (event: SyntheticEvent) => press.current && event.preventDefault(),
  };

  /** Whether the click that arrives now only ends a long press. */
  const consumeClick = () => {
    const isEnd = hasFired.current;
    hasFired.current = false;
    return isEnd;
  };

  return { armedTarget, handlers, consumeClick };
}
