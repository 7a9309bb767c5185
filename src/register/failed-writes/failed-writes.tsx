import { TriangleAlert } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { useFailedWrites } from '../../pos/offline/unsent-writes';
import { useOrganizationContext } from '../../session/organization-context';
import { Button } from '../../ui/button';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
} from '../../ui/dialog';
import { FailedWriteRow } from './failed-write-row';

/** Orders and payments that the backend refused. There only when there are any. */
export function FailedWrites() {
  const translator = useTranslator();
  const writes = useFailedWrites(useOrganizationContext().currentOrganization?.id);
  if (writes.length === 0) return null;
  return (
    <Dialog>
      <DialogTrigger asChild>
        <Button variant="outline" className="border-warning text-warning">
          <TriangleAlert />
          {translator('Offline.failedButton', { count: String(writes.length) })}
        </Button>
      </DialogTrigger>
      <DialogContent className="flex max-h-[90dvh] flex-col">
        <DialogHeader className="pr-10">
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
