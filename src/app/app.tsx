/*
 * Puts the whole page together: `App` starts the background work once it is mounted, `Providers`
 * lays language, cached data, theme and router around everything, and `Screens` shows the page for
 * the current path. `Screens` reads the location, so it has to stay below `AppRouter`.
 */
import { type ReactNode, Suspense, useEffect } from 'react';
import { useLocation } from 'react-router';
import { keepFeedsOpen } from '../data/keep-feeds-open';
import { PosQueryCacheProvider } from '../data/pos-query-cache-provider';
import { LanguageProvider } from '../i18n/language-context';
import { installOrientationResizeFix, logPwaStatus } from '../platform/pwa';
import { startConnectivityMonitor } from '../platform/reachability';
import { PageLoading } from '../ui/page-loading';
import { ThemeProvider } from '../ui/theme';
import { AppRouter } from './app-router';
import { LaunchSplash } from './launch/launch-splash';
import { resumeOfflineWrites } from './offline-writes';
import { Overlays } from './overlays';
import { fetchRegister } from './pages';
import { RouteErrorBoundary } from './recovery/route-error-boundary';
import { AppRoutes } from './routes';

/** The first screen has the connection for itself. */
const FETCH_AHEAD_AFTER_MS = 5_000;

export function App() {
  // The empty list makes this run once for each mount. The timer, the monitor and the feeds are
  // stopped again on unmount, so that a second mount does not leave two of them running.
  useEffect(() => {
    logPwaStatus();
    installOrientationResizeFix();
    const fetching = setTimeout(fetchRegister, FETCH_AHEAD_AFTER_MS);
    const stopMonitor = startConnectivityMonitor();
    const stopKeeping = keepFeedsOpen();
    return () => {
      clearTimeout(fetching);
      stopMonitor();
      stopKeeping();
    };
  }, []);

  return (
    <Providers>
      <LaunchSplash>
        <Overlays />
        <Screens />
      </LaunchSplash>
    </Providers>
  );
}

/** Each wraps everything after it. The language is awaited without a fallback, which would cost 300 ms. */
function Providers({ children }: { children: ReactNode }) {
  return (
    <LanguageProvider>
      <PosQueryCacheProvider resumeWrites={resumeOfflineWrites}>
        <ThemeProvider>
          <AppRouter>{children}</AppRouter>
        </ThemeProvider>
      </PosQueryCacheProvider>
    </LanguageProvider>
  );
}

function Screens() {
  // The path is the boundary's `resetKey`, so it learns when the user has moved to another page.
  // It stands outside `Suspense` to catch a screen whose code fails to load as well.
  const { pathname } = useLocation();
  return (
    <RouteErrorBoundary resetKey={pathname}>
      <Suspense fallback={<PageLoading />}>
        <AppRoutes />
      </Suspense>
    </RouteErrorBoundary>
  );
}
