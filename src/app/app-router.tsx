import { type ReactNode, useLayoutEffect } from 'react';
import { BrowserRouter, HashRouter, useNavigate } from 'react-router';
import { isDesktopApp } from '../platform/environment';
import { setNavigateFunction } from '../platform/navigation';

/** The desktop program loads its page from a file: there, the path stands behind a "#". */
export function AppRouter({ children }: { children: ReactNode }) {
  const Router = isDesktopApp() ? HashRouter : BrowserRouter;
  return (
    <Router>
      <NavigateBridge />
      {children}
    </Router>
  );
}

/** Lends the router to stores and services. */
function NavigateBridge() {
  const navigate = useNavigate();
  // Before the first paint: a fast start already wants to go somewhere.
  useLayoutEffect(() => {
    setNavigateFunction((path, options = { replace: true }) => void navigate(path, options));
    return () => setNavigateFunction(null);
  }, [navigate]);
  return null;
}
