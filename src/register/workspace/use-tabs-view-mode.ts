import { useEffect } from 'react';
import { writeStoredText } from '../../platform/storage';
import { useTabsUIStore, VIEW_MODE_STORAGE_KEY } from './tabs-ui-store';

/** List or floor plan, as this device was left. */
export function useTabsViewMode() {
  const viewMode = useTabsUIStore((state) => state.viewMode);
  const setViewMode = useTabsUIStore((state) => state.setViewMode);
  useEffect(() => {
    writeStoredText(VIEW_MODE_STORAGE_KEY, viewMode);
  }, [viewMode]);
  return { viewMode, setViewMode };
}
