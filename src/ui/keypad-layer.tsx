import type { ReactNode, SyntheticEvent } from 'react';
import { createPortal } from 'react-dom';
import { cn } from './cn';
import { useTapShield } from './tap-shield';

const stop = (event: SyntheticEvent) => event.stopPropagation();

// The field, and the dialog around it, keep the focus.
const keepFocus = (event: SyntheticEvent) => {
  event.stopPropagation();
  event.preventDefault();
};

/**
 * Floats a keypad over the page and its dialogs, which stay usable around it. It belongs inside the
 * dialog that it serves: a dialog takes a press outside its React tree for a press on the page.
 * Pointer events pass through for that same bookkeeping; the clicks that follow them end here.
 */
export function KeypadLayer({ className, children }: { className?: string; children: ReactNode }) {
  useTapShield(true);
  return createPortal(
    <div className="pointer-events-none fixed inset-0 z-50">
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it only keeps events from the page behind. */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the keys inside are real buttons. */}
      <div
        className={cn(
          'pointer-events-auto absolute right-0 bottom-20 max-h-[60dvh] w-80 overflow-y-auto rounded-l-xl border bg-card shadow-lg',
          className,
        )}
        onMouseDown={keepFocus}
        onTouchStart={stop}
        onClick={stop}
      >
        {children}
      </div>
    </div>,
    document.body,
  );
}
