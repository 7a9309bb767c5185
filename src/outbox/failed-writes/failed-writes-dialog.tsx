/*
 * Puts a warning button on the page that opens a list of the failed writes, followed by the sales
 * without their document. Both lists are handed in, and the count on the button is their sum: 2
 * writes and 3 documents show 5.
 */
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
import { MissingDocuments } from './missing-documents';

/**
 * Of the documents only the ids are known here; MissingDocuments reads the sales themselves when
 * it is rendered.
 */
type FailedWritesDialogProps = { writes: PosOutboxEntry[]; missingDocuments: string[] };

/**
 * The description in the header speaks of the writes if there are any, and otherwise of the
 * documents. With both, the text about documents moves down between the two lists, so it appears
 * once in either case.
 */
export function FailedWritesDialog({ writes, missingDocuments }: FailedWritesDialogProps) {
  const translator = useTranslator();
  return (
    <Dialog>
      <DialogTrigger asChild>
        <Button variant="outline" className="border-warning text-warning">
          <TriangleAlert />
          {translator('Offline.failedButton', {
            count: String(writes.length + missingDocuments.length),
          })}
        </Button>
      </DialogTrigger>
      <DialogContent className="flex max-h-[90dvh] flex-col">
        <DialogHeader>
          <DialogTitle>{translator('Offline.failedTitle')}</DialogTitle>
          <DialogDescription>
            {translator(
              writes.length > 0 ? 'Offline.failedDescription' : 'Offline.documentsDescription',
            )}
          </DialogDescription>
        </DialogHeader>
        <div className="min-h-0 overflow-y-auto overscroll-contain">
          <ul>
            {writes.map((write) => (
              <FailedWriteRow key={write.id} write={write} />
            ))}
          </ul>
          {missingDocuments.length > 0 && (
            <>
              {writes.length > 0 && (
                <p className="border-t pt-4 text-muted-foreground text-sm">
                  {translator('Offline.documentsDescription')}
                </p>
              )}
              <MissingDocuments ids={missingDocuments} />
            </>
          )}
        </div>
      </DialogContent>
    </Dialog>
  );
}
