import { type ReactElement, type ReactNode, useSyncExternalStore } from 'react';

const MAX_VISIBLE_TOASTS = 3;
const TOAST_REMOVAL_DELAY_MS = 5_000;

export type ToastMessage = {
  title?: ReactNode;
  description?: ReactNode;
  action?: ReactElement;
  variant?: 'default' | 'destructive';
  /** How long it stays, in milliseconds. */
  duration?: number;
};

export type ToastEntry = ToastMessage & {
  id: string;
  open: boolean;
  onOpenChange: (open: boolean) => void;
};

type ToastState = { toasts: ToastEntry[] };

type ToastAction =
  | { type: 'ADD_TOAST'; toast: ToastEntry }
  | { type: 'UPDATE_TOAST'; toast: Partial<ToastEntry> & { id: string } }
  | { type: 'DISMISS_TOAST'; toastId?: string }
  | { type: 'REMOVE_TOAST'; toastId?: string };

const removalTimers = new Map<string, ReturnType<typeof setTimeout>>();

/** Leaves the closing animation its time. A second dismissal does not start it anew. */
function scheduleRemoval(toastId: string) {
  if (removalTimers.has(toastId)) return;
  const remove = () => {
    removalTimers.delete(toastId);
    dispatch({ type: 'REMOVE_TOAST', toastId });
  };
  removalTimers.set(toastId, setTimeout(remove, TOAST_REMOVAL_DELAY_MS));
}

export function toastReducer(state: ToastState, action: ToastAction): ToastState {
  switch (action.type) {
    case 'ADD_TOAST':
      return { toasts: [action.toast, ...state.toasts].slice(0, MAX_VISIBLE_TOASTS) };
    case 'UPDATE_TOAST':
      return {
        toasts: state.toasts.map((toast) =>
          toast.id === action.toast.id ? { ...toast, ...action.toast } : toast,
        ),
      };
    case 'DISMISS_TOAST': {
      const isMeant = ({ id }: ToastEntry) => !action.toastId || id === action.toastId;
      if (action.toastId) scheduleRemoval(action.toastId);
      else for (const { id } of state.toasts) scheduleRemoval(id);
      return {
        toasts: state.toasts.map((toast) => (isMeant(toast) ? { ...toast, open: false } : toast)),
      };
    }
    case 'REMOVE_TOAST':
      return {
        toasts: action.toastId ? state.toasts.filter(({ id }) => id !== action.toastId) : [],
      };
  }
}

let state: ToastState = { toasts: [] };
let lastId = 0;
const listeners = new Set<() => void>();

function dispatch(action: ToastAction) {
  state = toastReducer(state, action);
  for (const listener of listeners) listener();
}

/** Shows a short message over the page. For the notifications most screens use, see `notify`. */
export function toast(message: ToastMessage) {
  lastId = (lastId + 1) % Number.MAX_SAFE_INTEGER;
  const id = String(lastId);
  const dismiss = () => dispatch({ type: 'DISMISS_TOAST', toastId: id });
  dispatch({
    type: 'ADD_TOAST',
    toast: {
      ...message,
      id,
      open: true,
      onOpenChange: (open) => {
        if (!open) dismiss();
      },
    },
  });
  return {
    id,
    dismiss,
    update: (changes: ToastMessage) =>
      dispatch({ type: 'UPDATE_TOAST', toast: { ...changes, id } }),
  };
}

const dismiss = (toastId?: string) => dispatch({ type: 'DISMISS_TOAST', toastId });

function subscribe(onChange: () => void) {
  listeners.add(onChange);
  return () => {
    listeners.delete(onChange);
  };
}

const currentState = () => state;

export const useToast = () => ({
  ...useSyncExternalStore(subscribe, currentState, currentState),
  toast,
  dismiss,
});
