import { Navigate, Route, Routes } from 'react-router';
import { OrganizationProvider } from '../session/organization-context';
import { ShowPage } from '../ui/lazy-page';
import { AuthGuard } from './auth-guard';
import { movedPages, notFoundPage, publicPages, staffPages } from './pages';
import { ProtectedLayout } from './protected-layout';

export function AppRoutes() {
  return (
    <Routes>
      {Object.entries(publicPages).map(([path, page]) => (
        <Route key={path} path={path} element={<ShowPage key={path} page={page} />} />
      ))}
      <Route
        element={
          <OrganizationProvider>
            <AuthGuard />
          </OrganizationProvider>
        }
      >
        <Route element={<ProtectedLayout />}>
          {Object.entries(staffPages).map(([path, page]) => (
            <Route key={path} path={path} element={<ShowPage key={path} page={page} />} />
          ))}
          {Object.entries(movedPages).map(([path, target]) => (
            <Route key={path} path={path} element={<Navigate to={target} replace />} />
          ))}
        </Route>
      </Route>
      <Route path="*" element={<ShowPage page={notFoundPage} />} />
    </Routes>
  );
}
