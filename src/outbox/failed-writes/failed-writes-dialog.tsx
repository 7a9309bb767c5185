import { TriangleAlert } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
} from '../../ui/dialog';
import type { PosOutboxEntry } from '../outbox';
import { FailedWriteRow } from './failed-write-row';

export function FailedWritesDialog({ writes }: { writes: PosOutboxEntry[] }) {
  const translator = useTranslator();
  return (
    <Dialog>
      <DialogTrigger asChild>
        <Button variant="outline" className="border-warning text-warning">
          <TriangleAlert />
          {translator('Offline.failedButton', { count: String(writes.length) })}
        </Button>
      </DialogTrigger>
      <DialogContent className="flex max-h-[90dvh] flex-col">
        <DialogHeader>
          <DialogTitle>{translator('Offline.failedTitle')}</DialogTitle>
          <DialogDescription>{translator('Offline.failedDescription')}</DialogDescription>
        </DialogHeader>
        <ul className="min-h-0 overflow-y-auto overscroll-contain">
          {writes.map((write) => (
            <FailedWriteRow key={write.id} write={write} />
          ))}
        </ul>
      </DialogContent>
    </Dialog>
  );
}
