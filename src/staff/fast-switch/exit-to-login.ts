import { clearPersistedAuthState } from '../../data/stored-session';
import { tenantService } from '../../data/tenant-service';
import { goToSignIn } from '../../platform/navigation';
import { useAuthStore } from '../../session/auth-store';

/** Leaves the sign-in behind, but neither the organization's name nor the orders still to be sent. */
export function exitToLogin() {
  useAuthStore.getState().clearAuthState();
  tenantService.disconnect();
  clearPersistedAuthState();
  goToSignIn();
}
