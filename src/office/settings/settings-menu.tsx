import type { LucideIcon } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { centreInRow } from '../../ui/centre-in-row';
import { cn } from '../../ui/cn';

type SettingsMenuProps = {
  sections: { id: string; labelKey: TranslationKey; icon: LucideIcon }[];
  current: string;
  onChoose: (id: string) => void;
};

const centre = (entry: HTMLElement | null) => centreInRow(entry);

/** Beside the section, or above it as a row to scroll where there is no room. */
export function SettingsMenu({ sections, current, onChoose }: SettingsMenuProps) {
  const translator = useTranslator();
  return (
    <nav
      aria-label={translator('Settings.settings')}
      className="-m-1 flex @2xl:flex-col gap-1 overflow-x-auto p-1 [scrollbar-width:none]"
    >
      {sections.map(({ id, labelKey, icon: Icon }) => (
        <button
          key={id}
          // The chosen one may lie outside the row.
          ref={id === current ? centre : undefined}
          type="button"
          aria-pressed={id === current}
          onClick={() => onChoose(id)}
          className={cn(
            'flex min-h-11 shrink-0 items-center gap-3 rounded-md px-3 py-1.5 text-left text-sm',
            id === current ? 'bg-primary/12 font-medium text-primary' : 'hover:bg-accent',
          )}
        >
          <Icon aria-hidden className="size-5 shrink-0" />
          {translator(labelKey)}
        </button>
      ))}
    </nav>
  );
}
