import { useSyncExternalStore } from 'react';

/** Beside the categories and the staged lines, from the widest window to the narrowest. */
const CATALOG_COLUMN_BREAKPOINTS = [
  { minWidth: 1800, columns: 5 },
  { minWidth: 1500, columns: 4 },
  { minWidth: 1280, columns: 3 },
  { minWidth: 1024, columns: 2 },
  { minWidth: 640, columns: 3 },
];

const columnsNow = () =>
  CATALOG_COLUMN_BREAKPOINTS.find(({ minWidth }) => window.innerWidth >= minWidth)?.columns ?? 2;

function subscribeToWidth(onChange: () => void) {
  window.addEventListener('resize', onChange);
  return () => window.removeEventListener('resize', onChange);
}

export const useCatalogColumns = () => useSyncExternalStore(subscribeToWidth, columnsNow);
