/*
 * Draws a question with a cancel and a confirm button, and holds no state of its own: the caller
 * owns open and hears of requests to close through onOpenChange. Confirming only calls onConfirm,
 * so a caller can set isConfirming during its work and then set open to false, or leave the dialog
 * up after a failure.
 */
import type { ReactNode } from 'react';
import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
} from './alert-dialog';
import { buttonVariants } from './button';

type ConfirmDialogProps = {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  title: ReactNode;
  description?: ReactNode;
  confirmLabel: ReactNode;
  cancelLabel: ReactNode;
  onConfirm: () => void;
  /**
   * Disables both buttons, which keeps the work from being started twice. isConfirmDisabled blocks
   * the confirm button only, so one can still cancel.
   */
  isConfirming?: boolean;
  isConfirmDisabled?: boolean;
  confirmVariant?: 'default' | 'destructive';
  children?: ReactNode;
};

/** Asks before something is done. It stays open until the caller, its work done, closes it. */
export function ConfirmDialog({
  open,
  onOpenChange,
  title,
  description,
  confirmLabel,
  cancelLabel,
  onConfirm,
  isConfirming = false,
  isConfirmDisabled = false,
  confirmVariant = 'default',
  children,
}: ConfirmDialogProps) {
  return (
    <AlertDialog open={open} onOpenChange={onOpenChange}>
      {/* Without a description, the primitive must not look for one. */}
      <AlertDialogContent {...(!description && { 'aria-describedby': undefined })}>
        <AlertDialogHeader>
          <AlertDialogTitle>{title}</AlertDialogTitle>
          {description && <AlertDialogDescription>{description}</AlertDialogDescription>}
        </AlertDialogHeader>
        {children}
        <AlertDialogFooter>
          <AlertDialogCancel disabled={isConfirming}>{cancelLabel}</AlertDialogCancel>
          <AlertDialogAction
            disabled={isConfirming || isConfirmDisabled}
            className={buttonVariants({ variant: confirmVariant })}
            onClick={(event) => {
              // The primitive's action button closes the dialog on a click unless the default is
              // prevented.
              event.preventDefault();
              onConfirm();
            }}
          >
            {confirmLabel}
          </AlertDialogAction>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}
