/*
 * Keeps the list of accounts that the device offers to switch to, and stores it on the device.
 * Email and slug together identify an account, whatever their case or outer spaces. The hook at
 * the end joins the list with the signed-in user and the current organization to find the account
 * in use.
 */
import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';
import { deviceStorage } from '../platform/storage';
import { useAuthStore } from './auth-store';
import { useOrganizationStore } from './organization-store';

/** An account that this device offers to switch to. It holds no password. */
export interface SavedAccount {
  email: string;
  slug: string;
  /** The organization's name when the account last signed in. */
  orgName: string;
}

export const savedAccountKey = (email: string, slug: string) =>
  `${email.trim().toLowerCase()}::${slug.trim().toLowerCase()}`;

const keyOf = (account: SavedAccount) => savedAccountKey(account.email, account.slug);

interface SavedAccountsState {
  accounts: SavedAccount[];
  upsertAccount: (account: SavedAccount) => void;
  /**
   * The slug comes first here but second in savedAccountKey; both are strings, so the type checker
   * does not notice a swap.
   */
  removeAccount: (slug: string, email: string) => void;
}

export const useSavedAccountsStore = create<SavedAccountsState>()(
  persist(
    (set, get) => ({
      accounts: [],

      upsertAccount: ({ email, slug, orgName }) => {
        const account = { email: email.trim(), slug: slug.trim(), orgName: orgName.trim() };
        const { accounts } = get();
        const place = accounts.findIndex((saved) => keyOf(saved) === keyOf(account));
        // A known account is replaced where it stands, so the order of the list holds. Both
        // branches make a new array, which subscribers need to see a change.
        set({ accounts: place < 0 ? [...accounts, account] : accounts.with(place, account) });
      },

      removeAccount: (slug, email) =>
        set(({ accounts }) => ({
          accounts: accounts.filter((saved) => keyOf(saved) !== savedAccountKey(email, slug)),
        })),
    }),
    {
      name: 'saved-accounts',
      storage: createJSONStorage(() => deviceStorage),
      partialize: ({ accounts }) => ({ accounts }),
    },
  ),
);

export function useSavedAccounts() {
  const accounts = useSavedAccountsStore((state) => state.accounts);
  const removeAccount = useSavedAccountsStore((state) => state.removeAccount);
  const email = useAuthStore((state) => state.user?.email);
  const slug = useOrganizationStore((state) => state.currentOrganizationSlug);
  // Null while email or slug is unknown, and also when the signed-in account is not in the list.
  const currentAccount =
    (email && slug && accounts.find((saved) => keyOf(saved) === savedAccountKey(email, slug))) ||
    null;
  return { accounts, removeAccount, currentAccount };
}
