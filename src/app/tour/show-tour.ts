import type { DriveStep, Popover } from 'driver.js';
import type { Translator } from '../../i18n/translate';
import { delay } from '../../platform/patience';
import { getTourLayoutController, type TourLayoutController } from './tour-layout-controller';
import { TOUR_STEPS } from './tour-steps';
import type { TourSurface } from './tour-surface';

const MENU_OPENING_MS = 1_000;

const elementOf = (target: string) => `[data-tour="${target}"]`;
const isOnPage = (target: string) => document.querySelector(elementOf(target)) !== null;
/** The sheet comes up during the tour. */
const isLaidOut = (surface: TourSurface) =>
  TOUR_STEPS[surface].every(({ target }) => target === 'office-mobile-sheet' || isOnPage(target));

/** True when the person came to its end or closed it; false when there was nothing to point at. */
export async function showTour(
  surface: TourSurface,
  translator: Translator,
  isInTheWay: () => boolean,
  stop: AbortSignal,
) {
  const [{ driver }] = await Promise.all([import('driver.js'), import('./tour.css')]);
  // On a slow connection the menu that it points at comes later than the tour.
  while ((isInTheWay() || !isLaidOut(surface)) && !stop.aborted) {
    await delay(500);
  }
  if (stop.aborted) return false;

  const layout = getTourLayoutController();
  const hasExpanded = surface === 'office-desktop' && layout.prepareDesktop();
  try {
    await nextFrame();
    await nextFrame(); // An expanded sidebar has its place by now.
    if (stop.aborted || !isLaidOut(surface)) return false;

    return await new Promise<boolean>((resolve) => {
      const tour = driver({
        steps: stepsOf(surface, translator, layout),
        showProgress: true,
        progressText: '{{current}} / {{total}}',
        nextBtnText: translator('Navigation.tourNext'),
        prevBtnText: translator('Navigation.tourBack'),
        doneBtnText: translator('Navigation.tourDone'),
        closeBtnLabel: translator('Navigation.tourSkip'),
        animate: !window.matchMedia('(prefers-reduced-motion: reduce)').matches,
        duration: 150,
        advanceOn: 'click',
        // Not `onDestroyed`: that one stays silent when somebody is quicker than the animation.
        onDestroyStarted: (_element, _step, { driver }) => {
          driver.destroy();
          resolve(true);
        },
      });
      stop.addEventListener('abort', () => {
        tour.destroy();
        resolve(false);
      });
      tour.drive();
    });
  } finally {
    layout.setMobileMenuOpen(false);
    if (hasExpanded) layout.restoreDesktop(true);
  }
}

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

function stepsOf(surface: TourSurface, translator: Translator, layout: TourLayoutController) {
  return TOUR_STEPS[surface].map(({ target, side, title, body }, index): DriveStep => {
    const popover: Popover = {
      title: translator(title),
      description: translator(body),
      side,
      showButtons: index === 0 ? ['next', 'close'] : ['previous', 'next', 'close'],
    };
    const element = elementOf(target);
    if (target === 'office-mobile-menu') {
      return {
        element,
        popover: {
          ...popover,
          onNextClick: (_element, _step, { driver }) => {
            layout.setMobileMenuOpen(true);
            driver.moveNext();
          },
        },
      };
    }
    if (target === 'office-mobile-sheet') {
      return {
        element,
        waitForElement: MENU_OPENING_MS,
        // The menu is still sliding in; the light goes where it comes to rest.
        onHighlightStarted: (menu, _step, { driver }) =>
          menu
            ?.closest('[role="dialog"]')
            ?.addEventListener('animationend', () => driver.refresh(), { once: true }),
        popover: {
          ...popover,
          popoverClass: 'tour-amid',
          onPrevClick: (_element, _step, { driver }) => {
            layout.setMobileMenuOpen(false);
            driver.movePrevious();
          },
        },
      };
    }
    return { element, popover };
  });
}
