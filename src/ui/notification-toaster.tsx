import type { ComponentProps } from 'react';
import { Toaster } from 'sonner';
import { useTheme } from './theme';

/** Draws the notifications of `notify`. Mounted once. */
export function NotificationToaster(props: ComponentProps<typeof Toaster>) {
  const { theme } = useTheme();
  return (
    <Toaster
      theme={theme}
      // At the bottom they would cover the messages of `toast`, and the button to pay.
      position="top-center"
      className="toaster group"
      toastOptions={{
        classNames: {
          toast:
            'group toast group-[.toaster]:border-border group-[.toaster]:bg-background group-[.toaster]:text-foreground group-[.toaster]:shadow-lg',
          success: '[&_[data-icon]]:text-success',
          warning: '[&_[data-icon]]:text-warning',
          error: '[&_[data-icon]]:text-destructive',
          description: 'group-[.toast]:text-muted-foreground',
          actionButton: 'group-[.toast]:bg-primary group-[.toast]:text-primary-foreground',
          cancelButton: 'group-[.toast]:bg-muted group-[.toast]:text-muted-foreground',
        },
      }}
      {...props}
    />
  );
}
