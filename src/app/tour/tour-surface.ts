export type TourSurface = 'register' | 'office-desktop' | 'office-phone';

export function getTourSurface(path: string, isPhone: boolean): TourSurface | null {
  if (path === '/kitchen' || path === '/fast-switch') return null;
  if (path === '/tabs') return 'register';
  return isPhone ? 'office-phone' : 'office-desktop';
}
