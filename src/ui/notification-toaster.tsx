import type { ComponentProps } from 'react';
import { Toaster } from 'sonner';
import { useTranslator } from '../i18n/language-context';
import { useTheme } from './theme';

/** Draws the notifications of `notify`. Mounted once. */
export function NotificationToaster(props: ComponentProps<typeof Toaster>) {
  const translator = useTranslator();
  const { theme } = useTheme();
  return (
    <Toaster
      theme={theme}
      containerAriaLabel={translator('Global.notifications')}
      // At the bottom they would cover the button to pay.
      position="top-center"
      className="toaster group font-sans!"
      toastOptions={{
        closeButtonAriaLabel: translator('Global.closeNotification'),
        // Important, as the package's own rules stand outside the layers.
        classNames: {
          toast: 'border-border! bg-background! text-foreground! shadow-lg!',
          success: '[&_[data-icon]]:text-success',
          warning: '[&_[data-icon]]:text-warning',
          error: '[&_[data-icon]]:text-destructive',
          description: 'text-muted-foreground!',
          // As high as a thumb needs.
          actionButton: 'h-10! px-3! bg-primary! text-primary-foreground!',
          closeButton: 'size-8!',
          cancelButton: 'bg-muted! text-muted-foreground!',
        },
      }}
      {...props}
    />
  );
}
