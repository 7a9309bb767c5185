import { Navigate, Route, Routes } from 'react-router';
import { OrganizationProvider } from '../session/organization-context';
import { AuthGuard } from './auth-guard';
import { movedPages, NotFound, publicPages, staffPages } from './pages';
import { ProtectedLayout } from './protected-layout';

export function AppRoutes() {
  return (
    <Routes>
      {Object.entries(publicPages).map(([path, Page]) => (
        <Route key={path} path={path} element={<Page key={path} />} />
      ))}
      <Route
        element={
          <OrganizationProvider>
            <AuthGuard />
          </OrganizationProvider>
        }
      >
        <Route element={<ProtectedLayout />}>
          {Object.entries(staffPages).map(([path, Page]) => (
            <Route key={path} path={path} element={<Page key={path} />} />
          ))}
          {Object.entries(movedPages).map(([path, target]) => (
            <Route key={path} path={path} element={<Navigate to={target} replace />} />
          ))}
        </Route>
      </Route>
      <Route path="*" element={<NotFound />} />
    </Routes>
  );
}
