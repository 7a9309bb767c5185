import { Navigate, Outlet } from 'react-router';
import { useAuthStore } from '../session/auth-store';
import { PageLoading } from './page-loading';

/** Lets signed-in people through. */
export function AuthGuard() {
  const isLoading = useAuthStore((state) => state.loading);
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  if (isLoading) return <PageLoading />;
  return isAuthenticated ? <Outlet /> : <Navigate to="/auth" replace />;
}
