import { goToSignIn } from '../../platform/navigation';
import { useAuthStore } from '../../session/auth-store';
import { clearPersistedAuthState } from '../../session/stored-session';
import { tenantService } from '../../session/tenant-service';

/** Leaves the sign-in behind, but neither the organization's name nor the orders still to be sent. */
export function exitToLogin() {
  useAuthStore.getState().clearAuthState();
  tenantService.disconnect();
  clearPersistedAuthState();
  goToSignIn();
}
