import { useEffect, useState } from 'react';
import { Navigate, Outlet, useLocation } from 'react-router';
import { useAuthStore } from '../session/auth-store';
import { useSavedAccountsStore } from '../session/saved-accounts';
import { SlowStart } from './layout/slow-start';

const GRACE_MS = 2_000;

/** At start the device may look signed out for a moment. */
function useIsGraceOver() {
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsOver(true), GRACE_MS);
    return () => clearTimeout(timer);
  }, []);
  return isOver;
}

/** Lets in whoever is signed in, and holds a device without an operator on the waiting screen. */
export function AuthGuard() {
  const isLoading = useAuthStore((state) => state.loading);
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const isWaiting = useAuthStore((state) => state.isInWaitingScreen);
  const hasSavedAccounts = useSavedAccountsStore(({ accounts }) => accounts.length > 0);
  const isGraceOver = useIsGraceOver();
  const isOnFastSwitch = useLocation().pathname === '/fast-switch';

  // A sign-in on the waiting screen must not take that screen away in the middle of it.
  if (isOnFastSwitch && (isAuthenticated || hasSavedAccounts)) return <Outlet />;
  if (isLoading || (!isAuthenticated && !isGraceOver)) return <SlowStart />;
  if (!isAuthenticated) return <Navigate to="/auth" replace />;
  // Without an operator the rights would be those of the member, often an admin.
  return isWaiting ? <Navigate to="/fast-switch" replace /> : <Outlet />;
}
