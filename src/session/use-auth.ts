import { useShallow } from 'zustand/react/shallow';
import { useAuthStore } from './auth-store';
import { isSimpleUserOperator } from './operator';
import { signInSimpleUser } from './pin-sign-in';
import { useProfile } from './profile-service';
import { handleApiError, refreshSession } from './refresh-session';
import { signIn } from './sign-in';
import { signOut } from './sign-out';
import { hasRole } from './use-permissions';

/** Who is signed in and who operates. `useAuthStore` gives a single field with fewer renders. */
export function useAuth() {
  const state = useAuthStore(
    useShallow(({ user, session, activeOperator, simpleUser, loading, isAuthenticated }) => ({
      user,
      session,
      activeOperator,
      simpleUser,
      loading,
      isAuthenticated,
    })),
  );
  const isMember = !isSimpleUserOperator(state.activeOperator);
  const { data: profile } = useProfile(isMember ? state.user?.id : undefined);
  return { ...state, profile: (isMember && profile) || null, ...actions };
}

const actions = {
  signIn,
  signInSimpleUser,
  signOut,
  hasRole,
  refreshSession,
  handleApiError,
};
