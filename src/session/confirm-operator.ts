import { isOnFastSwitchRoute, navigateTo } from '../platform/navigation';
import { useAuthStore } from './auth-store';
import { isSimpleUserOperator } from './operator';
import { simpleUserLoginService } from './simple-user-login-service';

/** Takes over what was changed about the PIN user at work here; one who was deactivated stops. */
export async function confirmOperator() {
  const { activeOperator: operator } = useAuthStore.getState();
  if (!isSimpleUserOperator(operator)) return;
  const known = await simpleUserLoginService.getActiveSimpleUser(operator.id);

  const auth = useAuthStore.getState();
  // Somebody else may have taken over meanwhile.
  if (!isSimpleUserOperator(auth.activeOperator) || auth.activeOperator.id !== operator.id) return;
  if (!known) enterWaitingScreen();
  else if (known.updated_at !== auth.simpleUser?.updated_at) auth.applySimpleUserOperator(known);
}

export function enterWaitingScreen() {
  useAuthStore.getState().clearActiveOperator();
  useAuthStore.setState({ isInWaitingScreen: true });
  showWaitingScreen();
}

export function showWaitingScreen() {
  if (typeof window !== 'undefined' && !isOnFastSwitchRoute()) navigateTo('/fast-switch');
}
