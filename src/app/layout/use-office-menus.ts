/*
 * Keeps the sidebar's collapsed state and the phone menu's open state, and hands the tour a
 * controller for both. Only the person's own toggle is written to storage.
 */
import { useEffect, useRef, useState } from 'react';
import { readStoredText, writeStoredText } from '../../platform/storage';
import { registerTourLayoutController } from '../tour/tour-layout-controller';

const STORAGE_KEY = 'office-nav-collapsed';

/** The office's menus, which the tour may open without changing what the person chose. */
export function useOfficeMenus() {
  const [isCollapsed, setIsCollapsed] = useState(() => readStoredText(STORAGE_KEY) === 'true');
  const [isMobileMenuOpen, setMobileMenuOpen] = useState(false);
  // The controller is registered once and would otherwise see the first render's value for good.
  const newest = useRef(isCollapsed);
  newest.current = isCollapsed;

  useEffect(
    () =>
      registerTourLayoutController({
        // Returns true if it had to expand the sidebar; given true, the restoring call collapses
        // it again.
        prepareDesktop: () => {
          const wasCollapsed = newest.current;
          if (wasCollapsed) setIsCollapsed(false);
          return wasCollapsed;
        },
        restoreDesktop: (wasExpanded) => {
          if (wasExpanded) setIsCollapsed(true);
        },
        setMobileMenuOpen,
      }),
    [],
  );

  const toggleSidebar = () => {
    setIsCollapsed(!isCollapsed);
    writeStoredText(STORAGE_KEY, String(!isCollapsed));
  };
  return { isCollapsed, toggleSidebar, isMobileMenuOpen, setMobileMenuOpen };
}
