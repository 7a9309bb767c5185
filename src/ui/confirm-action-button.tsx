/*
 * Shows a button, a trash can unless another icon is given, that opens a dialog and runs the
 * action only after a second press there. Whether the dialog is open is its only state. Both
 * buttons of the dialog are built by closeAfter, which runs the caller's function and then closes.
 */
import { Trash2 } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { useTranslator } from '../i18n/language-context';
import { Button, type ButtonProps } from './button';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from './dialog';

type ConfirmActionButtonProps = {
  /**
   * Not awaited: the dialog closes as soon as this returns, even if it has started work that goes
   * on.
   */
  onConfirmAction: () => void;
  /** Called as the question opens, to remember which row it is about. */
  onClick?: () => void;
  /**
   * Runs for the Cancel button only. Escape or a press outside closes through setIsOpen and
   * doesn't call it.
   */
  cancelFunction?: () => void;
  triggerClassName?: string;
  title?: ReactNode;
  description?: ReactNode;
  actionButtonVariant?: ButtonProps['variant'];
  buttonLabel?: ReactNode;
  iconButton?: ReactNode;
  size?: ButtonProps['size'];
  openModalButtonVariant?: ButtonProps['variant'];
  'aria-label'?: string;
};

/** A button and the question that it asks first. */
export function ConfirmActionButton({
  onConfirmAction,
  onClick,
  cancelFunction,
  triggerClassName,
  title,
  description,
  actionButtonVariant,
  buttonLabel,
  iconButton,
  size,
  openModalButtonVariant,
  'aria-label': ariaLabel,
}: ConfirmActionButtonProps) {
  const translator = useTranslator();
  const [isOpen, setIsOpen] = useState(false);

  // Returns the click handler and doesn't run anything itself. A missing action, such as no
  // cancelFunction, just closes.
  const closeAfter = (action?: () => void) => () => {
    action?.();
    setIsOpen(false);
  };

  return (
    <>
      <Button
        type="button"
        size={size}
        variant={openModalButtonVariant ?? 'ghost'}
        className={triggerClassName}
        aria-label={ariaLabel}
        onClick={() => {
          // Before the dialog opens, so that a title or description built from the remembered row
          // is there when it shows.
          onClick?.();
          setIsOpen(true);
        }}
      >
        {iconButton ?? <Trash2 className="size-3" />}
      </Button>
      <Dialog open={isOpen} onOpenChange={setIsOpen}>
        <DialogContent>
          <DialogHeader>
            <DialogTitle>{title}</DialogTitle>
            <DialogDescription>{description}</DialogDescription>
          </DialogHeader>
          <DialogFooter>
            <Button type="button" variant="outline" onClick={closeAfter(cancelFunction)}>
              {translator('Global.cancel')}
            </Button>
            <Button
              type="button"
              variant={actionButtonVariant}
              onClick={closeAfter(onConfirmAction)}
            >
              {buttonLabel}
            </Button>
          </DialogFooter>
        </DialogContent>
      </Dialog>
    </>
  );
}
