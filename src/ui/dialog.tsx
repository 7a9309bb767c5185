/*
 * Dresses the parts of the Radix dialog in the app's look and changes how they close. The root
 * goes through `withTapShield` and the content through `withFocusReturn`, while the trigger and
 * the close part are passed on as they are. `DialogContent` brings the portal, the backdrop and
 * the panel itself, so a caller puts only the header, the text and the footer inside.
 */
import { X } from 'lucide-react';
import * as DialogPrimitive from 'radix-ui/dialog';
import type { ComponentProps } from 'react';
import { useTranslator } from '../i18n/language-context';
import { cn } from './cn';
import { withFocusReturn } from './focus-return';
import { backdrop, fade, overlayFooter, overlayHeader, panel } from './overlay';
import { styled } from './styled';
import { withTapShield } from './tap-shield';

export const Dialog = withTapShield(DialogPrimitive.Root);
export const DialogTrigger = DialogPrimitive.Trigger;
export const DialogClose = DialogPrimitive.Close;

/**
 * Wrapped once, outside of any render: a wrapper made while rendering would be a new component
 * type each time, and React would mount the content anew and lose what was typed.
 */
const Content = withFocusReturn(DialogPrimitive.Content);

/**
 * Radix closes the dialog on Escape or on a press outside unless the event's default is prevented.
 */
const ignore = (event: Event) => event.preventDefault();

type DialogContentProps = ComponentProps<typeof DialogPrimitive.Content> & {
  hideCloseButton?: boolean;
  disableAnimation?: boolean;
};

/** Closes by its own buttons only: an elbow on the screen must not lose half an order. */
export function DialogContent({
  className,
  children,
  hideCloseButton = false,
  disableAnimation = false,
  ...props
}: DialogContentProps) {
  const translator = useTranslator();
  // The caller's props are spread after the two ignoring handlers, so passing `onEscapeKeyDown` or
  // `onInteractOutside` replaces them.
  return (
    <DialogPrimitive.Portal>
      <DialogPrimitive.Overlay
        className={cn(backdrop, disableAnimation ? 'animate-none!' : 'duration-100')}
      />
      <Content
        onInteractOutside={ignore}
        onEscapeKeyDown={ignore}
        className={cn(panel, !disableAnimation && fade, className)}
        {...props}
      >
        {children}
        {!hideCloseButton && (
          <DialogPrimitive.Close className="touch-area absolute top-3 right-3 grid size-9 place-items-center rounded-md border border-primary/40 text-muted-foreground hover:bg-accent hover:text-foreground sm:size-10">
            <X className="size-4" />
            <span className="sr-only">{translator('Global.close')}</span>
          </DialogPrimitive.Close>
        )}
      </Content>
    </DialogPrimitive.Portal>
  );
}

// A long title or question must end before the button that closes.
export const DialogHeader = styled('div', `${overlayHeader} gap-1.5 pr-8`, 'DialogHeader');
export const DialogFooter = styled('div', overlayFooter, 'DialogFooter');
export const DialogTitle = styled(
  DialogPrimitive.Title,
  'font-semibold text-lg leading-tight tracking-tight',
);
export const DialogDescription = styled(
  DialogPrimitive.Description,
  'wrap-anywhere text-pretty text-muted-foreground text-sm',
);
