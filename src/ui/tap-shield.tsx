import type * as DialogPrimitive from 'radix-ui/dialog';
import { type ComponentType, useLayoutEffect } from 'react';
import { afterPaint } from '../platform/after-paint';

/** A second tap this soon is the same tap. */
const SAME_TAP_MS = 300;

const shield = document.createElement('div');
shield.style.cssText = 'position: fixed; inset: 0; z-index: 1000; pointer-events: auto';
let timer: ReturnType<typeof setTimeout>;

// A sheet must not take the swallowed tap for one beside it, nor a field lose the focus to it.
for (const name of ['pointerdown', 'mousedown', 'touchstart', 'click']) {
  shield.addEventListener(name, (event) => {
    event.stopPropagation();
    if (event.cancelable) event.preventDefault();
  });
}

/** Enter pressed twice on a button would press the one that takes its place. Fields hear every key. */
function swallowKey(event: KeyboardEvent) {
  if (event.key !== 'Enter' && event.key !== ' ') return;
  if (!(event.target instanceof HTMLButtonElement)) return;
  event.preventDefault();
  event.stopPropagation();
}

function lower() {
  shield.remove();
  window.removeEventListener('keydown', swallowKey, true);
}

/** Keeps the second tap of a double tap from what has just come up under the finger. */
export function shieldTap() {
  clearTimeout(timer);
  document.body.append(shield);
  window.addEventListener('keydown', swallowKey, true);
  // A slow tablet may need longer to draw the dialog than a thumb for its second tap.
  afterPaint(() => {
    clearTimeout(timer);
    timer = setTimeout(lower, SAME_TAP_MS);
  });
}

/**
 * Whatever comes up or goes away under a finger puts another button there, and a double tap would
 * press that one as well: "Create Split Tab", and then "Complete Transaction".
 */
export function useTapShield(isInSight: boolean) {
  useLayoutEffect(() => {
    if (!isInSight) return;
    shieldTap();
    return shieldTap;
  }, [isInSight]);
}

type RootProps = DialogPrimitive.DialogProps & {
  /** For one that stays open a little longer than it can be seen. */
  isInSight?: boolean;
};

/** The root of a dialog behind which no second tap goes on. */
export const withTapShield = (Root: ComponentType<DialogPrimitive.DialogProps>) =>
  function ShieldedRoot({ isInSight, onOpenChange, ...props }: RootProps) {
    const { open } = props;
    useTapShield(isInSight ?? open ?? false);
    const changeBySelf = (isOpen: boolean) => {
      shieldTap();
      onOpenChange?.(isOpen);
    };
    return <Root {...props} onOpenChange={open === undefined ? changeBySelf : onOpenChange} />;
  };
