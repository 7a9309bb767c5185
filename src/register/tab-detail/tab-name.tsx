import { Check, Pencil, X } from 'lucide-react';
import { type KeyboardEvent, type ReactNode, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { Tab } from '../../tabs/tab';
import { Button } from '../../ui/button';
import { Input } from '../../ui/input';
import { useTabSettings } from '../tab-actions/use-tab-settings';
import { isNonBlankName } from '../workspace/tab-names';

type TabNameProps = {
  tab: Tab;
  /** Refuses a name that another customer has. */
  isTaken?: (name: string) => boolean;
  /** How the name is shown while nobody changes it. */
  children: ReactNode;
};

/** The customer's name, with a pencil to change it. */
export function TabName({ tab, isTaken, children }: TabNameProps) {
  const translator = useTranslator();
  const { updateTabName } = useTabSettings();
  const [name, setName] = useState<string | null>(null);

  if (name === null) {
    const label = translator('Global.edit');
    return (
      <div className="flex min-w-0 items-center gap-1">
        {children}
        <Button
          variant="ghost"
          size="icon"
          className="size-8 text-muted-foreground"
          aria-label={label}
          title={label}
          onClick={() => setName(tab.customerName)}
        >
          <Pencil />
        </Button>
      </div>
    );
  }

  const clashes = isNonBlankName(name) && name.trim() !== tab.customerName && isTaken?.(name);
  const canSave = isNonBlankName(name) && !clashes;
  const save = () => {
    if (!canSave) return;
    if (name.trim() !== tab.customerName) void updateTabName(tab.id, name.trim());
    setName(null);
  };
  const answerKey = (event: KeyboardEvent) => {
    if (event.key === 'Enter') save();
    if (event.key !== 'Escape') return;
    // Only the name is given up, not the dialog around it.
    event.stopPropagation();
    setName(null);
  };

  return (
    <div className="min-w-0 grow">
      <div className="flex max-w-md items-center gap-1">
        <Input
          autoFocus
          clearable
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
          onClick={() => setName(null)}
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
