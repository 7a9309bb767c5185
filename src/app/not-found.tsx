/*
 * Shows the 404 page and logs the path that led to it, once for each path rather than at every
 * render. Its link is a plain anchor, not a router link: the desktop program loads its current
 * path again, the browser goes to the root.
 */
import { useEffect } from 'react';
import { useLocation } from 'react-router';
import { isDesktopApp } from '../platform/environment';

export function NotFound() {
  const { pathname } = useLocation();
  useEffect(() => {
    console.error('404 Error: User attempted to access non-existent route:', pathname);
  }, [pathname]);

  return (
    <main className="flex grow flex-col items-center justify-center gap-3 p-6 text-center">
      <h1 className="font-bold text-6xl tracking-tight">404</h1>
      <p className="text-lg text-muted-foreground">Oops! Page not found</p>
      {/* Loads the page anew: whatever led here may be an old version of it. */}
      <a
        href={isDesktopApp() ? window.location.pathname : '/'}
        className="p-3 text-primary underline underline-offset-4"
      >
        Return to Home
      </a>
    </main>
  );
}
