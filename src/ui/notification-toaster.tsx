import type { ComponentProps } from 'react';
import { Toaster } from 'sonner';
import { useTheme } from './theme';

/** Draws the notifications of `notify`. Mounted once. */
export function NotificationToaster(props: ComponentProps<typeof Toaster>) {
  const { theme } = useTheme();
  return (
    <Toaster
      theme={theme}
      className="toaster group"
      toastOptions={{
        classNames: {
          toast:
            'group toast group-[.toaster]:border-border group-[.toaster]:bg-background group-[.toaster]:text-foreground group-[.toaster]:shadow-lg',
          description: 'group-[.toast]:text-muted-foreground',
          actionButton: 'group-[.toast]:bg-primary group-[.toast]:text-primary-foreground',
          cancelButton: 'group-[.toast]:bg-muted group-[.toast]:text-muted-foreground',
        },
      }}
      {...props}
    />
  );
}
