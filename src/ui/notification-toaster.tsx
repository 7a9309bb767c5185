import type { ComponentProps } from 'react';
import { Toaster } from 'sonner';
import { useTranslator } from '../i18n/language-context';
import { useTheme } from './theme';

/** A notice lies on buttons, and whoever works on knows where they are. */
const letsTapsThrough = 'not-has-[button]:pointer-events-none!';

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
      // Within the header, clear of what is below it.
      offset={4}
      mobileOffset={4}
      className="toaster group font-sans!"
      toastOptions={{
        closeButtonAriaLabel: translator('Global.closeNotification'),
        // Important, as the package's own rules stand outside the layers.
        classNames: {
          toast: `border-border! bg-background! text-foreground! shadow-lg! has-data-close-button:*:data-icon:mt-8! ${letsTapsThrough}`,
          success: '[&_[data-icon]]:text-success',
          warning: '[&_[data-icon]]:text-warning',
          error: '[&_[data-icon]]:text-destructive',
          description: 'text-muted-foreground!',
          // As high as a thumb needs.
          actionButton: 'h-10! px-3! bg-primary! text-primary-foreground!',
          // Within the notice, above its icon: beyond its corner, the screen would cut it.
          closeButton:
            '[&>svg]:size-4! size-8! top-0.5! left-0.5! transform-none! border-0! bg-transparent!',
          cancelButton: 'bg-muted! text-muted-foreground!',
        },
      }}
      {...props}
    />
  );
}
