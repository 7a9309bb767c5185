import { type RefObject, useEffect } from 'react';

const KEPT = ['focusin', 'focusout', 'wheel', 'touchmove'];

/** An open dialog takes back the focus, and stops whatever scrolls outside of it. This panel is exempt. */
export function useApartFromDialogs(panel: RefObject<HTMLElement | null>, isShown: boolean) {
  useEffect(() => {
    if (!isShown) return;
    const keep = (event: Event) => {
      const concerned =
        event.type === 'focusout' ? (event as FocusEvent).relatedTarget : event.target;
      if (concerned instanceof Node && panel.current?.contains(concerned)) event.stopPropagation();
    };
    for (const name of KEPT) document.body.addEventListener(name, keep);
    return () => {
      for (const name of KEPT) document.body.removeEventListener(name, keep);
    };
  }, [panel, isShown]);
}
