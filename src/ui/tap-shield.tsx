import type * as DialogPrimitive from 'radix-ui/dialog';
import { type ComponentType, useLayoutEffect } from 'react';
import { afterPaint } from '../platform/after-paint';

/** A second tap this soon is the same tap. */
const SAME_TAP_MS = 300;
/** Nobody aims at what has been there for less. */
const AIMING_MS = 150;
/** Whoever was busy with something else needs as long to see what opened by itself. */
const NOTICING_MS = 1_000;

/**
 * A press from before this moment was meant for what was there before. A busy tablet hands it on
 * late, so its own time counts and not when it is heard.
 */
let countsFrom = 0;
let keysCountFrom = 0;
/** Before this, nothing presses what opened by itself. */
let noticedFrom = 0;
let isPressTooEarly = false;
/** The last press that counted: what comes up right after it was asked for by it. */
let lastPress = Number.NEGATIVE_INFINITY;
let wasKeyPress = false;

const swallow = (event: Event) => {
  event.stopPropagation();
  if (event.cancelable) event.preventDefault();
};

const presses = {
  pointerdown(event: Event) {
    isPressTooEarly = event.timeStamp < countsFrom;
    if (isPressTooEarly) swallow(event);
    else lastPress = event.timeStamp;
  },
  // A sheet must not take the swallowed tap for one beside it, nor a field lose the focus to it.
  touchstart: (event: Event) => event.timeStamp < countsFrom && event.stopPropagation(),
  mousedown: (event: Event) => isPressTooEarly && swallow(event),
  click(event: MouseEvent) {
    const isByFinger = event.detail > 0;
    if (isByFinger && (isPressTooEarly || event.timeStamp < countsFrom)) swallow(event);
  },
  /**
   * Enter pressed twice on a button would press the one that takes its place. Fields hear every key,
   * and whoever has walked on to a button by keyboard means that one.
   */
  keydown(event: KeyboardEvent) {
    const isPress = event.key === 'Enter' || event.key === ' ';
    const isOnButton = event.target instanceof HTMLButtonElement;
    const isSecondPress = wasKeyPress && event.timeStamp < keysCountFrom;
    const isTooEarly = isSecondPress || event.timeStamp < noticedFrom;
    if (isPress && isOnButton && isTooEarly) swallow(event);
    else if (isPress) lastPress = event.timeStamp;
    wasKeyPress = isPress;
  },
};
for (const [name, hear] of Object.entries(presses)) {
  // Scrolling does not wait for what hears a touch.
  window.addEventListener(name, hear as EventListener, {
    capture: true,
    passive: name === 'touchstart',
  });
}

/** So that nothing beneath lights up under a press that does not count. */
const shield = document.createElement('div');
shield.style.cssText = 'position: fixed; inset: 0; z-index: 2147483647; pointer-events: auto';
let timer: ReturnType<typeof setTimeout>;
let timesRaised = 0;

/** Lists and calendars are walked through by keyboard, faster than anybody taps. */
type ShieldOptions = { hearsKeys?: boolean };

/** Keeps the second tap of a double tap from what has just come up under the finger. */
export function shieldTap({ hearsKeys = false }: ShieldOptions = {}) {
  const start = performance.now();
  const raising = ++timesRaised;
  clearTimeout(timer);
  countsFrom = Number.POSITIVE_INFINITY;
  if (!hearsKeys) keysCountFrom = countsFrom;
  document.body.append(shield);
  // A slow tablet may need longer to draw the dialog than a thumb for its second tap.
  afterPaint(() => {
    // What came up since, such as the dialog of a menu, is not drawn yet.
    if (raising !== timesRaised) return;
    const now = performance.now();
    // Counted from the tap that asked for it, or the next one of a quick worker would be lost.
    const isAskedFor = start - lastPress < SAME_TAP_MS;
    const noSecondTap = isAskedFor
      ? Math.max(now + AIMING_MS, lastPress + SAME_TAP_MS)
      : now + SAME_TAP_MS;
    countsFrom = Math.max(noSecondTap, noticedFrom);
    if (keysCountFrom === Number.POSITIVE_INFINITY) keysCountFrom = countsFrom;
    timer = setTimeout(() => shield.remove(), countsFrom - now);
  });
}

/** The same for what others bring about: whoever taps now can't have seen it yet. */
export function shieldFromNews() {
  lastPress = Number.NEGATIVE_INFINITY;
  shieldTap();
}

/** For a dialog that nobody asked for: the tap was on its way to what lies beneath. */
export function useShieldUnasked(isInSight: boolean) {
  useLayoutEffect(() => {
    if (!isInSight) return;
    afterPaint(() => {
      noticedFrom = performance.now() + NOTICING_MS;
    });
    shieldFromNews();
  }, [isInSight]);
}

/**
 * Whatever comes up or goes away under a finger puts another button there, and a double tap would
 * press that one as well: "Create Split Tab", and then "Complete Transaction".
 */
export function useTapShield(isInSight: boolean, { hearsKeys }: ShieldOptions = {}) {
  useLayoutEffect(() => {
    if (!isInSight) return;
    shieldTap({ hearsKeys });
    return () => shieldTap({ hearsKeys });
  }, [isInSight, hearsKeys]);
}

type RootProps = DialogPrimitive.DialogProps & {
  /** For one that stays open a little longer than it can be seen. */
  isInSight?: boolean;
};

/** The root of a dialog, or of a popover, behind which no second tap goes on. */
export const withTapShield = (
  Root: ComponentType<DialogPrimitive.DialogProps>,
  options?: ShieldOptions,
) =>
  function ShieldedRoot({ isInSight, onOpenChange, ...props }: RootProps) {
    const { open } = props;
    useTapShield(isInSight ?? open ?? false, options);
    const changeBySelf = (isOpen: boolean) => {
      shieldTap(options);
      onOpenChange?.(isOpen);
    };
    return <Root {...props} onOpenChange={open === undefined ? changeBySelf : onOpenChange} />;
  };

type OpenedBySelf = { onOpenChange?: (isOpen: boolean) => void };

/** The root of a list: a double tap neither closes it again nor presses what was beneath it. */
export const withShieldedChange = <Props extends OpenedBySelf>(
  Root: ComponentType<Props>,
  options?: ShieldOptions,
) =>
  function ShieldedRoot(props: Props) {
    const changeOpen = (isOpen: boolean) => {
      shieldTap(options);
      props.onOpenChange?.(isOpen);
    };
    return <Root {...props} onOpenChange={changeOpen} />;
  };
