import { useEffect } from 'react';

let covers = 0;

const countCovers = (change: 1 | -1) => {
  covers += change;
  const page = document.getElementById('root');
  if (page) page.ariaHidden = covers > 0 ? 'true' : null;
};

/** Keeps screen readers with what covers the page, as a modal dialog would. */
export function usePageHidden(isHidden: boolean) {
  useEffect(() => {
    if (!isHidden) return;
    countCovers(1);
    return () => countCovers(-1);
  }, [isHidden]);
}
