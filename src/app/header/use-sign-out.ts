import { useState } from 'react';
import { isBackendReachable } from '../../platform/reachability';
import { sendUnsentWrites } from '../../session/offline-writes';
import { signOut } from '../../session/sign-out';

const OFFLINE_PATIENCE_MS = 1_000;

/** Signs out, but asks first when that would lose orders or payments, or lock everybody out. */
export function useSignOut() {
  const [question, setQuestion] = useState<{ unsentCount: number; isOffline: boolean }>();
  const [isLeaving, setIsLeaving] = useState(false);

  const leave = async () => {
    setIsLeaving(true);
    try {
      await signOut();
    } catch (error) {
      console.error('Signing out failed:', error);
    } finally {
      setIsLeaving(false);
      setQuestion(undefined);
    }
  };

  const ask = async () => {
    setIsLeaving(true);
    const isOffline = !isBackendReachable();
    const unsentCount = await sendUnsentWrites(isOffline ? OFFLINE_PATIENCE_MS : undefined);
    setIsLeaving(false);
    if (unsentCount === 0 && !isOffline) await leave();
    else setQuestion({ unsentCount, isOffline });
  };

  return { ask, leave, stay: () => setQuestion(undefined), question, isLeaving };
}
