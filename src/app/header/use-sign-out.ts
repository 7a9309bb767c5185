import { useState } from 'react';
import { isBackendReachable } from '../../platform/reachability';
import { sendUnsentWrites } from '../../session/offline-writes';
import { signOut } from '../../session/sign-out';

const OFFLINE_PATIENCE_MS = 1_000;

/** Signs out, but asks first when orders or payments would be lost with it. */
export function useSignOut() {
  const [unsentCount, setUnsentCount] = useState(0);
  const [isLeaving, setIsLeaving] = useState(false);

  const leave = async () => {
    setIsLeaving(true);
    try {
      await signOut();
    } catch (error) {
      console.error('Signing out failed:', error);
    } finally {
      setIsLeaving(false);
      setUnsentCount(0);
    }
  };

  const ask = async () => {
    setIsLeaving(true);
    const count = await sendUnsentWrites(isBackendReachable() ? undefined : OFFLINE_PATIENCE_MS);
    setIsLeaving(false);
    if (count === 0) await leave();
    else setUnsentCount(count);
  };

  return { ask, leave, stay: () => setUnsentCount(0), unsentCount, isLeaving };
}
