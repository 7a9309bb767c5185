import type { FormEvent, ReactNode } from 'react';
import { cn } from './cn';
import { Dialog, DialogContent, DialogDescription, DialogTitle } from './dialog';
import { useTouch } from './use-device';

type FormDialogProps = {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  title: ReactNode;
  description?: ReactNode;
  /** The buttons. The one that saves is `type="submit"`. */
  footer: ReactNode;
  /** By the button that saves, or by Enter in a field. */
  onSubmit?: (event: FormEvent<HTMLFormElement>) => void;
  /** Two from 768 px, for forms that would scroll otherwise. */
  columns?: 1 | 2;
  children: ReactNode;
};

/** A form over the page, whose head and buttons stay in sight. */
export function FormDialog({
  open,
  onOpenChange,
  title,
  description,
  footer,
  onSubmit,
  columns = 1,
  children,
}: FormDialogProps) {
  const isTouch = useTouch();
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent
        {...(!description && { 'aria-describedby': undefined })}
        // The keyboard would cover half of the form before it was seen.
        onOpenAutoFocus={(event) => isTouch && event.preventDefault()}
        className={cn(
          'block overflow-hidden p-0 md:max-h-[calc(100dvh-4rem)]',
          columns === 2 && 'max-md:h-dvh max-md:rounded-none max-md:border-0 md:max-w-4xl',
        )}
      >
        <form
          noValidate
          className={cn('flex max-h-[inherit] flex-col', columns === 2 && 'max-md:h-full')}
          onSubmit={(event) => {
            event.preventDefault();
            // A form around the one that opened this dialog hears of it otherwise.
            event.stopPropagation();
            onSubmit?.(event);
          }}
        >
          <div className="grid gap-1.5 border-b py-4 pr-16 pl-5">
            <DialogTitle className="leading-6">{title}</DialogTitle>
            {description && <DialogDescription>{description}</DialogDescription>}
          </div>
          <div
            className={cn(
              // The hidden inputs of its switches scroll with it, or they would push the head out of sight.
              'relative grid min-h-0 grow grid-cols-[minmax(0,1fr)] content-start gap-x-8 gap-y-4 overflow-y-auto overscroll-contain p-5',
              columns === 2 && 'md:grid-cols-[repeat(2,minmax(0,1fr))]',
            )}
          >
            {children}
          </div>
          <div className="flex flex-wrap-reverse justify-end gap-2 border-t px-5 pt-3 pb-[max(0.75rem,env(safe-area-inset-bottom))] max-md:*:h-12 max-md:*:grow">
            {footer}
          </div>
        </form>
      </DialogContent>
    </Dialog>
  );
}
