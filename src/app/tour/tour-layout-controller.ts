/** What the office's layout does for the tour, without touching what the person chose. */
export interface TourLayoutController {
  /** Expands a collapsed sidebar, and says whether it did. */
  prepareDesktop: () => boolean;
  restoreDesktop: (wasExpanded: boolean) => void;
  setMobileMenuOpen: (open: boolean) => void;
}

const noLayout: TourLayoutController = {
  prepareDesktop: () => false,
  restoreDesktop: () => {},
  setMobileMenuOpen: () => {},
};

let current = noLayout;

export const getTourLayoutController = () => current;

/** Returns how to take it back. */
export function registerTourLayoutController(controller: TourLayoutController) {
  current = controller;
  return () => {
    if (current === controller) current = noLayout;
  };
}
