import * as ToastPrimitive from 'radix-ui/toast';
import { Toast, ToastClose, ToastDescription, ToastTitle, ToastViewport } from './toast';
import { useToast } from './toast-store';

/** Draws the messages of `toast`. Mounted once. */
export function Toaster() {
  const { toasts } = useToast();
  return (
    <ToastPrimitive.Provider>
      {toasts.map(({ id, title, description, action, ...props }) => (
        <Toast key={id} {...props}>
          <div className="grid gap-1">
            {title && <ToastTitle>{title}</ToastTitle>}
            {description && <ToastDescription>{description}</ToastDescription>}
          </div>
          {action}
          <ToastClose />
        </Toast>
      ))}
      <ToastViewport />
    </ToastPrimitive.Provider>
  );
}
