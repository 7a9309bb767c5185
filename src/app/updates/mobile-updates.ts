import { create } from 'zustand';
import { isNativeAndroid } from '../../platform/environment';

interface MobileUpdateState {
  isOpen: boolean;
  pendingBundleId: string | null;
  pendingVersion: string | null;
  showUpdate: (bundleId: string, version: string) => void;
  /** Closes the question; the bundle is offered again at the next start. */
  dismiss: () => void;
  clear: () => void;
}

/** A new version of the page, downloaded by the Android app and waiting for a yes. */
export const useMobileUpdateStore = create<MobileUpdateState>((set) => ({
  isOpen: false,
  pendingBundleId: null,
  pendingVersion: null,
  showUpdate: (pendingBundleId, pendingVersion) =>
    set({ isOpen: true, pendingBundleId, pendingVersion }),
  dismiss: () => set({ isOpen: false }),
  clear: () => set({ isOpen: false, pendingBundleId: null, pendingVersion: null }),
}));

const liveUpdates = () =>
  isNativeAndroid() ? globalThis.phoneShell?.plugins.LiveUpdates : undefined;

let isListening = false;

export async function initMobileLiveUpdates() {
  const updates = liveUpdates();
  if (!updates) return;
  try {
    if (!isListening) {
      isListening = true;
      for (const event of ['downloadComplete', 'updateAvailable'] as const) {
        updates.addListener(event, ({ bundle }) => {
          if (bundle) useMobileUpdateStore.getState().showUpdate(bundle.id, bundle.version);
        });
      }
      for (const event of ['downloadFailed', 'updateFailed'] as const) {
        updates.addListener(event, ({ bundle, version }) =>
          console.error(`Live update: ${event}`, bundle?.version ?? version),
        );
      }
    }
    await updates.notifyAppReady();
    await checkPendingMobileUpdate();
  } catch (error) {
    console.error('Live updates could not start:', error);
  }
}

export async function checkPendingMobileUpdate() {
  const updates = liveUpdates();
  if (!updates) return;
  const [{ bundle: running }, { bundles }] = await Promise.all([updates.current(), updates.list()]);
  const pending = bundles.find(
    ({ status, version }) => status === 'pending' && isNewerVersion(version, running.version),
  );
  if (pending) useMobileUpdateStore.getState().showUpdate(pending.id, pending.version);
}

/** 1.2.10 is newer than 1.2.9. A part that the running version lacks makes nothing newer. */
export function isNewerVersion(candidate: string, current: string): boolean {
  const currentParts = current.split('.').map(Number);
  for (const [index, part] of candidate.split('.').map(Number).entries()) {
    const other = currentParts[index] ?? Number.NaN;
    if (part > other) return true;
    if (part < other) return false;
  }
  return false;
}

export async function applyPendingMobileUpdate() {
  const { pendingBundleId, clear } = useMobileUpdateStore.getState();
  if (!pendingBundleId) return;
  await liveUpdates()?.set({ id: pendingBundleId });
  clear();
}
