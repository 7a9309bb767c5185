/*
 * Centres an optional icon, a title, an optional text and an action in the room its parent leaves.
 * The tone decides both the colours and whether screen readers are alerted.
 */
import type { ReactNode } from 'react';
import { cn } from './cn';

type StateMessageProps = {
  icon?: ReactNode;
  /**
   * With destructive, the message gets the alert role, so it is read out when it appears. The icon
   * carries the colour; the title takes it only where there is no icon.
   */
  tone?: 'neutral' | 'destructive';
  title: ReactNode;
  /**
   * Left out when empty, paragraph and all.
   */
  text?: ReactNode;
  /** The one button that changes it. */
  children?: ReactNode;
};

/** Why there is nothing to see here: empty, excluded by a filter, or failed. */
export const StateMessage = ({
  icon,
  tone = 'neutral',
  title,
  text,
  children,
}: StateMessageProps) => (
  <div
    role={tone === 'destructive' ? 'alert' : undefined}
    className="flex grow flex-col items-center justify-center gap-4 px-4 py-10 text-center"
  >
    {icon && (
      <span
        aria-hidden
        className={cn(
          '[&_svg]:size-8 [&_svg]:stroke-[1.5]',
          tone === 'destructive' ? 'text-destructive' : 'text-muted-foreground',
        )}
      >
        {icon}
      </span>
    )}
    <div className="grid max-w-80 gap-1">
      <p
        className={cn(
          'text-balance font-medium',
          tone === 'destructive' && !icon && 'text-destructive',
        )}
      >
        {title}
      </p>
      {text && <p className="text-balance text-muted-foreground text-sm">{text}</p>}
    </div>
    {children}
  </div>
);
