import type { ReactNode } from 'react';
import { Dialog, DialogContent, DialogDescription, DialogTitle } from '../../ui/dialog';
import { useTouch } from '../../ui/use-device';

type FullScreenModalProps = {
  title: string;
  description?: string;
  onClose: () => void;
  children: ReactNode;
};

/** Nearly the whole window, for lists that are managed beside a page. */
export function FullScreenModal({ title, description, onClose, children }: FullScreenModalProps) {
  const isTouch = useTouch();
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent
        {...(!description && { 'aria-describedby': undefined })}
        onOpenAutoFocus={(event) => isTouch && event.preventDefault()}
        className="flex h-dvh max-w-none flex-col gap-0 overflow-hidden p-0 md:h-[calc(100dvh-4rem)] md:max-w-[min(72rem,calc(100vw-4rem))]"
      >
        <div className="grid gap-1.5 border-b py-4 pr-16 pl-5">
          <DialogTitle className="leading-6">{title}</DialogTitle>
          {description && <DialogDescription>{description}</DialogDescription>}
        </div>
        <div className="flex min-h-0 grow flex-col gap-4 overflow-y-auto overscroll-contain bg-background p-4 *:shrink-0 md:p-5">
          {children}
        </div>
      </DialogContent>
    </Dialog>
  );
}
