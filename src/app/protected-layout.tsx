import { Outlet } from 'react-router';

/** What surrounds every signed-in page. */
export function ProtectedLayout() {
  return <Outlet />;
}
