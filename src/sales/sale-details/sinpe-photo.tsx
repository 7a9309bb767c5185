import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { queryKeys } from '../../data/query-keys';
import { useTranslator } from '../../i18n/language-context';
import { sinpePhotosService } from '../../tabs/payments/sinpe-photos-service';
import { Button } from '../../ui/button';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogTitle,
} from '../../ui/dialog';
import { Spinner } from '../../ui/spinner';

/** The address of a photo is good for an hour. */
const ADDRESS_FRESH_MS = 50 * 60_000;

/** The proof of a SINPE transfer. */
export function SinpePhoto({ path }: { path: string }) {
  const translator = useTranslator();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button variant="outline" onClick={() => setIsOpen(true)}>
        {translator('Sales.viewSinpePhoto')}
      </Button>
      {isOpen && <SinpePhotoDialog path={path} onClose={() => setIsOpen(false)} />}
    </>
  );
}

function SinpePhotoDialog({ path, onClose }: { path: string; onClose: () => void }) {
  const translator = useTranslator();
  const { data: address, isError } = useQuery({
    queryKey: queryKeys.sinpePhotoUrl(path),
    queryFn: () => sinpePhotosService.getSinpePhotoUrl(path),
    staleTime: ADDRESS_FRESH_MS,
  });
  const [isBroken, setIsBroken] = useState(false);
  const title = translator('Sales.sinpeTransactionPhoto');

  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-2xl">
        <DialogTitle>{title}</DialogTitle>
        <DialogDescription className="sr-only">{title}</DialogDescription>
        {isError || isBroken ? (
          <p role="alert" className="py-10 text-center text-destructive">
            {translator('Sales.errorLoadingPhoto')}
          </p>
        ) : address ? (
          <img
            src={address}
            alt={title}
            className="mx-auto max-h-[75vh] max-w-full object-contain"
            onError={() => setIsBroken(true)}
          />
        ) : (
          <p className="flex items-center justify-center gap-2 py-10">
            <Spinner />
            {translator('Global.loading')}
          </p>
        )}
        <DialogFooter>
          <Button variant="outline" onClick={onClose}>
            {translator('Global.close')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
