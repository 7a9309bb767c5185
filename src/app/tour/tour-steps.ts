import type { TranslationKey } from '../../i18n/translate';
import type { TourSurface } from './tour-surface';

interface TourStep {
  /** The value of `data-tour` on the element that the step points at. */
  target: string;
  side: 'top' | 'right' | 'bottom';
  title: TranslationKey;
  body: TranslationKey;
}

export const TOUR_STEPS: Record<TourSurface, TourStep[]> = {
  register: [
    {
      target: 'office-button',
      side: 'bottom',
      title: 'Navigation.tourOfficeTitle',
      body: 'Navigation.tourOfficeBody',
    },
  ],
  'office-desktop': [
    {
      target: 'office-sidebar',
      side: 'right',
      title: 'Navigation.tourSidebarTitle',
      body: 'Navigation.tourSidebarBody',
    },
    {
      target: 'office-settings',
      side: 'right',
      title: 'Navigation.tourSettingsTitle',
      body: 'Navigation.tourSettingsBody',
    },
    {
      target: 'office-collapse',
      side: 'right',
      title: 'Navigation.tourCollapseTitle',
      body: 'Navigation.tourCollapseBody',
    },
    {
      target: 'register-button',
      side: 'bottom',
      title: 'Navigation.tourRegisterTitle',
      body: 'Navigation.tourRegisterBody',
    },
  ],
  'office-phone': [
    {
      target: 'office-mobile-menu',
      side: 'top',
      title: 'Navigation.tourMobileMenuTitle',
      body: 'Navigation.tourMobileMenuBody',
    },
    {
      target: 'office-mobile-sheet',
      side: 'top',
      title: 'Navigation.tourMobileSheetTitle',
      body: 'Navigation.tourMobileSheetBody',
    },
  ],
};
