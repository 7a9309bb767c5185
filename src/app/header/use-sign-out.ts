import { useState } from 'react';
import { checkConnection, isBackendReachable } from '../../platform/reachability';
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
    // It may have come back just now, and then nothing has to be lost.
    if (!isBackendReachable()) await checkConnection();
    const unsentCount = await sendUnsentWrites();
    const isOffline = !isBackendReachable();
    setIsLeaving(false);
    if (unsentCount === 0 && !isOffline) await leave();
    else setQuestion({ unsentCount, isOffline });
  };

  return { ask, leave, stay: () => setQuestion(undefined), question, isLeaving };
}
