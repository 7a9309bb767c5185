/*
 * Frames a single question as a dialog with a title, a form for the caller's fields, and buttons
 * to cancel and confirm. The answer itself stays with the caller: submitting the form only calls
 * onConfirm and then onClose. The dialog has no open state, so it disappears when the caller stops
 * rendering it in response to onClose.
 */
import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { useTouch } from '../../ui/use-device';

/**
 * onClose follows a confirmed answer as well as a cancelled one, so it must not undo what
 * onConfirm did.
 */
type LineDialogProps = {
  title: ReactNode;
  description: ReactNode;
  confirmLabelKey?: TranslationKey;
  canConfirm?: boolean;
  className?: string;
  children: ReactNode;
  onClose: () => void;
  onConfirm: () => void;
};

/** Asks one thing about one line; Enter answers. Shown for as long as it is rendered. */
export function LineDialog({
  title,
  description,
  confirmLabelKey = 'Global.save',
  canConfirm = true,
  className,
  children,
  onClose,
  onConfirm,
}: LineDialogProps) {
  const translator = useTranslator();
  const isTouch = useTouch();
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent
        className={cn('max-w-sm', className)}
        // The system's keyboard would cover what there is to tap.
        onOpenAutoFocus={(event) => isTouch && event.preventDefault()}
      >
        <DialogHeader>
          <DialogTitle>{title}</DialogTitle>
          <DialogDescription>{description}</DialogDescription>
        </DialogHeader>
        <form
          className="grid min-h-0 gap-4"
          onSubmit={(event) => {
            // Without this the browser would submit the form itself and load the page anew.
            event.preventDefault();
            // React passes events on to the forms around a dialog, too.
            event.stopPropagation();
            // Holds back an incomplete answer however the form is submitted, and leaves the dialog
            // open.
            if (!canConfirm) return;
            // Runs before the dialog closes and is not waited for; if it throws, onClose is not
            // reached.
            onConfirm();
            onClose();
          }}
        >
          {children}
          <DialogFooter>
            <Button type="button" variant="outline" onClick={onClose}>
              {translator('Global.cancel')}
            </Button>
            <Button type="submit" disabled={!canConfirm}>
              {translator(confirmLabelKey)}
            </Button>
          </DialogFooter>
        </form>
      </DialogContent>
    </Dialog>
  );
}
