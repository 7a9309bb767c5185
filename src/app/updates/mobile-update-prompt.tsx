import { Download } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { isNativeAndroid } from '../../platform/environment';
import { Button } from '../../ui/button';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { applyPendingMobileUpdate, useMobileUpdateStore } from './mobile-updates';

export function MobileUpdatePrompt() {
  const translator = useTranslator();
  const { isOpen, pendingVersion, dismiss } = useMobileUpdateStore();
  if (!isNativeAndroid()) return null;

  return (
    <Dialog open={isOpen}>
      <DialogContent hideCloseButton className="sm:max-w-[425px]">
        <DialogHeader>
          <DialogTitle className="flex items-center gap-2">
            <Download className="size-5" />
            {translator('ServiceWorker.updateAvailable')}
          </DialogTitle>
          <DialogDescription>
            {translator('ServiceWorker.updateDescription')}
            {pendingVersion && ` (${pendingVersion})`}
          </DialogDescription>
        </DialogHeader>
        <DialogFooter>
          <Button variant="outline" className="w-full sm:w-auto" onClick={dismiss}>
            {translator('ServiceWorker.later')}
          </Button>
          <Button className="w-full sm:w-auto" onClick={applyPendingMobileUpdate}>
            {translator('ServiceWorker.updateNow')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
