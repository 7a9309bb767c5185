import { CircleCheck } from 'lucide-react';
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
import { UpdateDialog } from '../updates/update-dialog';
import { useServiceWorkerStatus } from './use-service-worker-status';

export function ServiceWorkerUpdateDialogs() {
  const translator = useTranslator();
  const status = useServiceWorkerStatus();
  const closeOfflineReady = () => status.setOfflineReady(false);
  return (
    <>
      <UpdateDialog
        open={status.needRefresh}
        onLater={() => status.setNeedRefresh(false)}
        onUpdate={status.updateServiceWorker}
      />
      <Dialog open={status.offlineReady} onOpenChange={closeOfflineReady}>
        <DialogContent className="sm:max-w-[425px]">
          <DialogHeader>
            <DialogTitle className="flex items-center gap-2">
              <CircleCheck className="size-5 text-success" />
              {translator('ServiceWorker.offlineReady')}
            </DialogTitle>
            <DialogDescription>
              {translator('ServiceWorker.offlineReadyDescription')}
            </DialogDescription>
          </DialogHeader>
          <DialogFooter>
            <Button onClick={closeOfflineReady}>{translator('Global.close')}</Button>
          </DialogFooter>
        </DialogContent>
      </Dialog>
    </>
  );
}
