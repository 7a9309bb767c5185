import { endOfDay, format } from 'date-fns';
import { Trash2, Undo2 } from 'lucide-react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { cn } from '../../../ui/cn';
import { Status } from '../../../ui/status';
import { markKindKey } from '../describe-mark';
import { EditedMarkBadge } from '../mark-badge';
import { type EditableMark, parseStrictDateTime } from './editable-mark';
import { MarkEditorFields } from './mark-editor-fields';
import type { MarkEditor } from './use-mark-editor';

type MarkRowProps = { editor: MarkEditor; mark: EditableMark; day: Date };

export function MarkRow({ editor, mark, day }: MarkRowProps) {
  const translator = useTranslator();
  const { id, recorded, isMarkedForDeletion } = mark;
  const date = parseStrictDateTime(mark.dateStr, '00:00');
  return (
    <li
      className={cn(
        'grid gap-3 rounded-md border bg-muted/40 p-3',
        isMarkedForDeletion && 'border-destructive',
      )}
    >
      <div className="flex min-h-8 flex-wrap items-center gap-2">
        <Status>{translator(recorded ? markKindKey(recorded) : 'Logs.newMark')}</Status>
        {date && date > endOfDay(day) && (
          <span className="text-muted-foreground text-xs">{translator('Logs.nextDay')}</span>
        )}
        {recorded && <EditedMarkBadge mark={recorded} />}
        {isMarkedForDeletion && (
          <Status tone="destructive">{translator('Logs.markedForDeletion')}</Status>
        )}
        <RemoveButton editor={editor} mark={mark} />
      </div>
      <MarkEditorFields
        idPrefix={`mark-${id}`}
        mark={mark}
        latestDate={format(new Date(), 'yyyy-MM-dd')}
        disabled={editor.isSaving || isMarkedForDeletion}
        hasFocus={editor.focusedId === id}
        onChange={(changed) => editor.change(id, changed)}
      />
    </li>
  );
}

function RemoveButton({ editor, mark }: Omit<MarkRowProps, 'day'>) {
  const translator = useTranslator();
  const { id, recorded, isMarkedForDeletion } = mark;
  if (isMarkedForDeletion) {
    return (
      <Button
        type="button"
        variant="ghost"
        size="sm"
        className="ml-auto"
        disabled={editor.isSaving}
        onClick={() => editor.change(id, { isMarkedForDeletion: false })}
      >
        <Undo2 />
        {translator('Logs.undoDelete')}
      </Button>
    );
  }
  return (
    <Button
      type="button"
      variant="ghost"
      size="sm"
      className="ml-auto text-destructive"
      aria-label={translator(recorded ? 'Logs.deleteMark' : 'Global.delete')}
      disabled={editor.isSaving}
      onClick={() =>
        recorded ? editor.change(id, { isMarkedForDeletion: true }) : editor.forget(id)
      }
    >
      <Trash2 />
    </Button>
  );
}
