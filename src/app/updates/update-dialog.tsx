import { Download } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';

type UpdateDialogProps = {
  open: boolean;
  version?: string | null;
  onLater: () => void;
  onUpdate: () => void;
};

/** A new version waits; it would interrupt whoever is taking an order, so they decide when. */
export function UpdateDialog({ open, version, onLater, onUpdate }: UpdateDialogProps) {
  const translator = useTranslator();
  return (
    <Dialog open={open}>
      <DialogContent hideCloseButton className="sm:max-w-[425px]">
        <DialogHeader className="px-0">
          <DialogTitle className="flex items-center gap-2">
            <Download className="size-5" />
            {translator('ServiceWorker.updateAvailable')}
          </DialogTitle>
          <DialogDescription>
            {translator('ServiceWorker.updateDescription')}
            {version && ` (${version})`}
          </DialogDescription>
        </DialogHeader>
        <DialogFooter>
          <Button variant="outline" className="w-full sm:w-auto" onClick={onLater}>
            {translator('ServiceWorker.later')}
          </Button>
          <Button className="w-full sm:w-auto" onClick={onUpdate}>
            {translator('ServiceWorker.updateNow')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
