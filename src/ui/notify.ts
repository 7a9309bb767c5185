import type { toast } from 'sonner';

/** Shows a notification: `notify.success(title, { description, duration })`, or error, info, warning. */
const notifyAs =
  (kind: 'success' | 'error' | 'info' | 'warning') =>
  (...message: Parameters<typeof toast.message>) =>
    // On its own, as the first screen has nothing to tell.
    void import('sonner').then(({ toast }) => toast[kind](...message));

/** For what somebody has to read before it goes. */
export const untilClosed = { duration: Number.POSITIVE_INFINITY, closeButton: true };

export const notify = {
  success: notifyAs('success'),
  error: notifyAs('error'),
  info: notifyAs('info'),
  warning: notifyAs('warning'),
  dismiss: (id: string) => void import('sonner').then(({ toast }) => toast.dismiss(id)),
};
