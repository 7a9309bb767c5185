/*
 * Shows a customer's name with small buttons beside it, and swaps all of that for an input while a
 * name is being typed. TabName knows which of two jobs the input has, renaming this tab or naming
 * a new one; NameEditor only checks the text and reports it. Renaming is written through
 * useTabSettings, creating is left to the caller's onCreate.
 */
import { Check, Pencil, Plus, X } from 'lucide-react';
import { type KeyboardEvent, type ReactNode, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { Tab } from '../../tabs/tab';
import { Button } from '../../ui/button';
import { Input } from '../../ui/input';
import { useTabSettings } from '../tab-actions/use-tab-settings';
import { isNonBlankName, LONGEST_TAB_NAME } from '../workspace/tab-names';

type TabNameProps = {
  tab: Tab;
  /** Refuses a name that another customer has. */
  isTaken?: (name: string) => boolean;
  /** Opens one more tab beside this one. */
  onCreate?: (name: string) => void;
  /** Nobody has given it a name yet, so that one more tab begins with naming this one. */
  isUnnamed?: boolean;
  /** How the name is shown while nobody changes it. */
  children: ReactNode;
};

/** The customer's name, with a pencil to change it. */
export function TabName({ tab, isTaken, onCreate, isUnnamed, children }: TabNameProps) {
  const translator = useTranslator();
  const { updateTabName } = useTabSettings();
  // Null shows the name as it is. The typed text is kept in NameEditor, so leaving either mode
  // throws away the draft.
  const [editing, setEditing] = useState<'rename' | 'create' | null>(null);
  const close = () => setEditing(null);

  // Starts empty, so that any name that is not blank counts as new and reaches onCreate.
  if (editing === 'create' && onCreate) {
    return <NameEditor startName="" isTaken={isTaken} onSave={onCreate} onClose={close} />;
  }
  if (editing) {
    return (
      <NameEditor
        startName={tab.customerName}
        isTaken={isTaken}
        onSave={(name) => void updateTabName(tab.id, name)}
        onClose={close}
      />
    );
  }
  return (
    <div className="flex min-w-0 items-center gap-1">
      {children}
      <SmallButton label={translator('Global.edit')} onClick={() => setEditing('rename')}>
        <Pencil />
      </SmallButton>
      {onCreate && (
        <SmallButton
          label={translator('Tabs.createTab')}
          onClick={() => setEditing(isUnnamed ? 'rename' : 'create')}
        >
          <Plus />
        </SmallButton>
      )}
    </div>
  );
}

type SmallButtonProps = { label: string; onClick: () => void; children: ReactNode };

const SmallButton = ({ label, onClick, children }: SmallButtonProps) => (
  <Button
    variant="ghost"
    size="icon"
    className="size-8 text-muted-foreground"
    aria-label={label}
    title={label}
    onClick={onClick}
  >
    {children}
  </Button>
);

/**
 * What both jobs share. The editor does not close itself: it calls onClose, and its parent takes
 * it down.
 */
type NameEditorProps = {
  startName: string;
  /**
   * Left out, as the header of the tab panel does, no name clashes. The catalog passes a check
   * that skips the tab itself.
   */
  isTaken?: (name: string) => boolean;
  /** Not called for the name that it began with. */
  onSave: (name: string) => void;
  onClose: () => void;
};

function NameEditor({ startName, isTaken, onSave, onClose }: NameEditorProps) {
  const translator = useTranslator();
  const [name, setName] = useState(startName);
  // Compares the trimmed text: "Ana " over "Ana" is no change, "Ana M" is one.
  const isNew = name.trim() !== startName;
  // The name it began with is not checked, so somebody can open the editor and confirm without
  // being told that the name is taken. A blank name is no clash either; it disables saving without
  // a message.
  const clashes = isNonBlankName(name) && isNew && isTaken?.(name);
  const canSave = isNonBlankName(name) && !clashes;
  const save = () => {
    // Needed although the button is disabled in this case, since Enter calls save directly. The
    // editor then stays open with its text.
    if (!canSave) return;
    // Closes for an unchanged name as well, which makes saving it the same as cancelling. The name
    // is still at hand for the next step, because this call keeps the values it was drawn with.
    onClose();
    if (isNew) onSave(name.trim());
  };
  const answerKey = (event: KeyboardEvent) => {
    if (event.key === 'Enter') save();
    // Keys other than Escape go on to the surroundings as usual.
    if (event.key !== 'Escape') return;
    // Only the name is given up, not the dialog around it.
    event.stopPropagation();
    onClose();
  };

  return (
    <div className="min-w-0 grow pb-1">
      <div className="flex max-w-md items-center gap-1">
        <Input
          autoFocus
          clearable
          maxLength={LONGEST_TAB_NAME}
          aria-label={translator('Global.customerName')}
          aria-invalid={clashes || undefined}
          value={name}
          onChange={(event) => setName(event.target.value)}
          onKeyDown={answerKey}
        />
        <Button
          variant="ghost"
          size="icon"
          disabled={!canSave}
          aria-label={translator('Global.save')}
          title={translator('Global.save')}
          onClick={save}
        >
          <Check />
        </Button>
        <Button
          variant="ghost"
          size="icon"
          aria-label={translator('Global.cancel')}
          title={translator('Global.cancel')}
          onClick={onClose}
        >
          <X />
        </Button>
      </div>
      {clashes && (
        <p className="mt-1 text-destructive text-sm">{translator('Tabs.tabNameExists')}</p>
      )}
    </div>
  );
}
