import { useIsPhoneWidth } from '../../ui/use-device';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/**
 * Whether the plan only serves, and can't be changed. A phone has no lock to open: turned upright while
 * it was open, it would never serve a table again.
 */
export const useIsFloorLocked = () => {
  const isPhone = useIsPhoneWidth();
  return useTabsUIStore((state) => state.isTablesLocked) || isPhone;
};

/** Whether tables and rooms can be renamed and removed. Without a lock, the question before it has to do. */
export const useCanChangeFloor = () => {
  const isPhone = useIsPhoneWidth();
  return useTabsUIStore((state) => !state.isTablesLocked) || isPhone;
};
