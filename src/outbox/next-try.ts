import { tenantService } from '../data/tenant-service';
import { isBackendReachable, subscribeReachability } from '../platform/reachability';
import { useAuthStore } from '../session/auth-store';

const sleepers = new Set<() => void>();

/** Lets every waiting write try again now. */
export function wakeWrites() {
  for (const wake of [...sleepers]) wake();
}

/** Longer each time, but only until the backend, the organization or the sign-in comes back. */
export function untilNextTry(failures: number) {
  return new Promise<void>((resolve) => {
    const wake = () => {
      clearTimeout(timer);
      for (const stop of watchers) stop();
      sleepers.delete(wake);
      resolve();
    };
    const timer = setTimeout(wake, Math.min(1_000 * 2 ** failures, 30_000));
    const watchers = [
      subscribeReachability(() => isBackendReachable() && wake()),
      tenantService.subscribe(wake),
      useAuthStore.subscribe((now, before) => now.session !== before.session && wake()),
    ];
    sleepers.add(wake);
  });
}
