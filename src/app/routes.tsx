import { Navigate, Route, Routes } from 'react-router';
import { OrganizationProvider } from '../session/organization-context';
import { AuthGuard } from './auth-guard';
import { pages } from './pages';
import { ProtectedLayout } from './protected-layout';

export function AppRoutes() {
  return (
    <Routes>
      <Route path="/auth" element={<pages.auth />} />
      <Route path="/signup" element={<pages.signup />} />
      <Route path="/auth/reset-password" element={<pages.resetPassword />} />
      <Route path="/auth/forgot-password" element={<pages.forgotPassword />} />

      <Route
        element={
          <OrganizationProvider>
            <AuthGuard />
          </OrganizationProvider>
        }
      >
        <Route element={<ProtectedLayout />}>
          <Route path="/" element={<Navigate to="/tabs" replace />} />
          <Route path="/fast-switch" element={<pages.fastSwitch />} />
          <Route path="/tabs" element={<pages.tabs />} />
          <Route path="/products" element={<pages.products />} />
          <Route path="/ingredients" element={<pages.ingredients />} />
          <Route path="/providers" element={<pages.providers />} />
          <Route path="/clients" element={<pages.clients />} />
          <Route path="/sales" element={<pages.sales />} />
          <Route path="/cash" element={<pages.cash />} />
          <Route path="/logs" element={<pages.logs />} />
          <Route path="/reports" element={<Navigate to="/logs" replace />} />
          <Route path="/settings" element={<pages.settings />} />
          <Route path="/messages" element={<pages.messages />} />
          <Route path="/kitchen" element={<pages.kitchen />} />
          <Route path="/reservations" element={<pages.reservations />} />
        </Route>
      </Route>

      <Route path="*" element={<pages.notFound />} />
    </Routes>
  );
}
