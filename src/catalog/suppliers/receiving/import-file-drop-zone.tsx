import { Upload } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { cn } from '../../../ui/cn';
import { Spinner } from '../../../ui/spinner';

type ImportFileDropZoneProps = { onFile: (file: File) => void; isReading: boolean };

/** Takes a file that is dropped on it, or chosen. */
export function ImportFileDropZone({ onFile, isReading }: ImportFileDropZoneProps) {
  const translator = useTranslator();
  const field = useRef<HTMLInputElement>(null);
  const [isOver, setOver] = useState(false);
  useKeepPageOnDrop();

  return (
    <fieldset
      aria-label={translator('ProductsXML.importFromFile')}
      className={cn(
        'flex flex-col items-center gap-3 rounded-lg border-2 border-dashed p-8 text-center',
        isOver ? 'border-primary bg-primary/12' : 'bg-card',
      )}
      onDragOver={() => setOver(true)}
      onDragLeave={() => setOver(false)}
      onDrop={(event) => {
        setOver(false);
        const [file] = event.dataTransfer.files;
        if (file && !isReading) onFile(file);
      }}
    >
      <Upload aria-hidden className="size-8 stroke-[1.5] text-muted-foreground" />
      <p className="max-w-sm text-balance text-muted-foreground text-sm">
        {translator('ProductsXML.importFromFileDesc')}
      </p>
      <Button type="button" disabled={isReading} onClick={() => field.current?.click()}>
        {isReading && <Spinner />}
        {translator('ProductsXML.importFromFile')}
      </Button>
      <input
        ref={field}
        id="import-file-upload"
        type="file"
        hidden
        accept=".xml,.xlsx"
        onChange={({ target }) => {
          const [file] = target.files ?? [];
          // The same file, corrected, can be chosen again.
          target.value = '';
          if (file) onFile(file);
        }}
      />
    </fieldset>
  );
}

/** A file dropped a little beside its place would be opened instead of the program. */
function useKeepPageOnDrop() {
  useEffect(() => {
    const keep = (event: DragEvent) => event.preventDefault();
    window.addEventListener('dragover', keep);
    window.addEventListener('drop', keep);
    return () => {
      window.removeEventListener('dragover', keep);
      window.removeEventListener('drop', keep);
    };
  }, []);
}
