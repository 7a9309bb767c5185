import type { Session, User } from '@supabase/supabase-js';
import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';
import { registerOperator } from '../data/operator-header';
import { deviceStorage } from '../platform/storage';
import { keepOperatorChange, OPERATOR_KEY } from './kept-operator';
import {
  type ActiveOperator,
  isSimpleUserOperator,
  MEMBER_OPERATOR,
  parsePersistedOperator,
  type SimpleUser,
  simpleUserFromOperator,
  toSimpleUserOperator,
} from './operator';
import { invalidateOrganizationQuery } from './organization-cache';
import { useOrganizationStore } from './organization-store';

interface AuthState {
  /** The member signed in on this device. */
  user: User | null;
  session: Session | null;
  /** The PIN user who works it, if not the member. */
  simpleUser: SimpleUser | null;
  activeOperator: ActiveOperator | null;
  loading: boolean;
  isAuthenticated: boolean;
  /** Signed in, and nobody chosen yet to work the device. */
  isInWaitingScreen: boolean;

  /** Signed in, or signed in anew. */
  keepSession: (session: Session) => void;
  clearAuthState: () => void;
  setActiveOperator: (
    operator: ActiveOperator,
    options?: { simpleUser?: SimpleUser | null; organizationId?: string },
  ) => void;
  applySimpleUserOperator: (simpleUser: SimpleUser) => void;
  applyMemberOperator: () => void;
  clearActiveOperator: () => void;
}

let lastWritten: string | null = null;

/**
 * The kitchen's window may have another operator than the register's. Renewing the sign-in, which both
 * hear of, must not write the one over the other: after a reload a cashier would be the admin.
 */
const operatorStorage = {
  ...deviceStorage,
  setItem(key: string, value: string) {
    if (value === lastWritten) return;
    lastWritten = value;
    // A page that starts takes up who is at work already.
    if (value === deviceStorage.getItem(key)) return;
    deviceStorage.setItem(key, value);
    void keepOperatorChange();
  },
};

export const useAuthStore = create<AuthState>()(
  persist(
    (set, get) => ({
      user: null,
      session: null,
      simpleUser: null,
      activeOperator: null,
      loading: true,
      isAuthenticated: false,
      isInWaitingScreen: false,

      keepSession: (session) => set({ session, user: session.user, isAuthenticated: true }),

      clearAuthState: () => {
        set({
          user: null,
          session: null,
          simpleUser: null,
          activeOperator: null,
          isAuthenticated: false,
          loading: false,
          isInWaitingScreen: false,
        });
        useOrganizationStore.getState().clearOrganizationState();
      },

      setActiveOperator: (operator, { simpleUser, organizationId } = {}) => {
        // The one chosen last counts, also if this window had the same one before.
        lastWritten = null;
        set({
          activeOperator: operator,
          simpleUser:
            operator.type === 'member'
              ? null
              : (simpleUser ?? simpleUserFromOperator(operator, organizationId)),
        });
        invalidateOrganizationQuery();
      },

      applySimpleUserOperator: (simpleUser) =>
        get().setActiveOperator(toSimpleUserOperator(simpleUser), { simpleUser }),

      applyMemberOperator: () => get().setActiveOperator(MEMBER_OPERATOR),

      clearActiveOperator: () => {
        set({ activeOperator: null, simpleUser: null });
        invalidateOrganizationQuery();
      },
    }),
    {
      name: OPERATOR_KEY,
      version: 4,
      storage: createJSONStorage(() => operatorStorage),
      // The backend client keeps the sign-in itself.
      partialize: ({ isInWaitingScreen, activeOperator }) => ({
        isInWaitingScreen,
        activeOperator,
      }),
      migrate: migrateAuthState,
    },
  ),
);

registerOperator(() => {
  const { activeOperator } = useAuthStore.getState();
  return isSimpleUserOperator(activeOperator) ? activeOperator.id : null;
});

/** Earlier versions remembered the PIN user, but not who operates. */
export function migrateAuthState(persisted: unknown) {
  const stored = (persisted ?? {}) as Record<string, unknown>;
  const simpleUser = (stored.simpleUser ?? {}) as Record<string, unknown>;
  const { id, username, role } = simpleUser;
  return {
    isInWaitingScreen: Boolean(stored.isInWaitingScreen),
    activeOperator:
      parsePersistedOperator(stored.activeOperator) ??
      parsePersistedOperator({ type: 'simple_user', id, username, role }),
  };
}
