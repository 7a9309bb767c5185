/*
 * Shows the changes of one version in a dialog, with a section for each kind that has any, in the
 * order of `CHANGE_KINDS`. It keeps no state: the caller says whether it is open and hears of
 * closing through `onOpenChange`.
 */
import { CirclePlus, type LucideIcon, RefreshCw, Trash2, Wrench } from 'lucide-react';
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
import { ScrollArea } from '../../ui/scroll-area';
import { CHANGE_KINDS, type ChangeKind, type ChangelogEntry } from './changelog';

/**
 * As a `Record` over `ChangeKind`, this stops compiling when a kind is added without an icon and
 * colour.
 */
const KIND_LOOKS: Record<ChangeKind, { Icon: LucideIcon; colour: string }> = {
  added: { Icon: CirclePlus, colour: 'text-success' },
  changed: { Icon: RefreshCw, colour: 'text-primary' },
  fixed: { Icon: Wrench, colour: 'text-warning' },
  removed: { Icon: Trash2, colour: 'text-destructive' },
};

type WhatsNewDialogProps = {
  open: boolean;
  /**
   * The button calls this with false. `WhatsNew` passes a handler that ignores the value, so any
   * call counts as closing.
   */
  onOpenChange: (open: boolean) => void;
  changes: ChangelogEntry | undefined;
};

export function WhatsNewDialog({ open, onOpenChange, changes }: WhatsNewDialogProps) {
  const translator = useTranslator();
  // The changelog may have no entry for the version. The hook stands above this return because
  // hooks must run in the same order on every render.
  if (!changes) return null;

  // The date serves as the dialog's description. Without one, `aria-describedby` is explicitly
  // unset, so that it points to no missing element; with a date, the spread adds nothing.
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent
        className="max-h-[80dvh] max-w-2xl"
        {...(!changes.date && { 'aria-describedby': undefined })}
      >
        <DialogHeader>
          <DialogTitle className="text-2xl">
            {translator('WhatsNew.titleVersion').replace('{version}', changes.version)}
          </DialogTitle>
          {changes.date && <DialogDescription>{changes.date}</DialogDescription>}
        </DialogHeader>
        <ScrollArea className="flex max-h-[50dvh] flex-col">
          <div className="grid gap-5 pr-3">
            {CHANGE_KINDS.filter((kind) => changes[kind].length > 0).map((kind) => (
              <ChangeSection key={kind} kind={kind} lines={changes[kind]} />
            ))}
          </div>
        </ScrollArea>
        <DialogFooter>
          <Button className="w-full sm:w-auto" onClick={() => onOpenChange(false)}>
            {translator('WhatsNew.closeButton')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

/**
 * The heading's text is looked up by the kind, as in `WhatsNew.added`, so a new kind needs a
 * translation too.
 */
function ChangeSection({ kind, lines }: { kind: ChangeKind; lines: string[] }) {
  const translator = useTranslator();
  const { Icon, colour } = KIND_LOOKS[kind];
  return (
    <section>
      <h3 className={`flex items-center gap-2 font-semibold ${colour}`}>
        <Icon className="size-4" />
        {translator(`WhatsNew.${kind}`)}
      </h3>
      <ul className="mt-2 grid list-disc gap-1.5 pl-10 text-muted-foreground text-sm">
        {lines.map((line) => (
          <li key={line}>{line}</li>
        ))}
      </ul>
    </section>
  );
}
