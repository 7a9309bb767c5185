import { useState } from 'react';
import { isBackendReachable, probeBackendHealth } from '../../platform/reachability';
import { sendUnsentWrites } from '../../session/offline-writes';
import { signOut } from '../../session/sign-out';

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
    const unsentCount = await sendUnsentWrites();
    // It may have come back just now.
    const isOffline = !isBackendReachable() && !(await probeBackendHealth());
    setIsLeaving(false);
    if (unsentCount === 0 && !isOffline) await leave();
    else setQuestion({ unsentCount, isOffline });
  };

  return { ask, leave, stay: () => setQuestion(undefined), question, isLeaving };
}
