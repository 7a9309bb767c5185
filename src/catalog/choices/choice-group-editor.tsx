import { Trash2 } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Combobox } from '../../ui/combobox';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { parseInputNumber } from '../../ui/input-number';
import { useTapShield } from '../../ui/tap-shield';
import type { ChoiceKind } from './choice';
import { type ChoiceGroupDraft, newOption } from './choice-form';
import { ChoiceModeField } from './choice-mode-field';
import { ChoiceOptionRow } from './choice-option-row';
import { CHOICE_WORDS } from './choice-words';

/** What a group can offer: a product or an ingredient. */
export type ChoiceItem = { id: string; name: string; description: string };

type ChoiceGroupEditorProps = {
  kind: ChoiceKind;
  group: ChoiceGroupDraft;
  items: readonly ChoiceItem[];
  /** In groups saved before, an item may be gone from those that are offered now. */
  nameOf: (itemId: string) => string;
  onChange: (group: ChoiceGroupDraft) => void;
  onRemove: () => void;
};

export function ChoiceGroupEditor({
  kind,
  group,
  items,
  nameOf,
  onChange,
  onRemove,
}: ChoiceGroupEditorProps) {
  const translator = useTranslator();
  // Groups come and go under the finger that adds or removes them.
  useTapShield(true);
  const words = CHOICE_WORDS[kind];
  const { id, mode, options } = group;
  const chosen = new Set(options.map(({ itemId }) => itemId));
  const needsUnits = (parseInputNumber(group.requiredUnits, true) ?? 0) < 1;
  return (
    <section
      aria-label={group.label || translator(`${words.texts}.groupTitle`)}
      className="grid min-w-0 grid-cols-[minmax(0,1fr)] gap-4 rounded-lg bg-muted/60 p-3"
    >
      <div className="flex items-end gap-2">
        <Field
          id={`${id}-label`}
          className="flex-1"
          label={translator(`${words.texts}.groupTitle`)}
        >
          <Input
            id={`${id}-label`}
            placeholder={translator(`${words.texts}.groupLabelPlaceholder`)}
            maxLength={255}
            autoComplete="off"
            value={group.label}
            onChange={(event) => onChange({ ...group, label: event.target.value })}
          />
        </Field>
        <Button
          type="button"
          variant="ghost"
          size="icon"
          aria-label={`${translator('Global.delete')}: ${group.label || translator(`${words.texts}.groupTitle`)}`}
          onClick={onRemove}
        >
          <Trash2 />
        </Button>
      </div>
      <ChoiceModeField
        kind={kind}
        mode={mode}
        onChange={(chosenMode) =>
          onChange({
            ...group,
            mode: chosenMode,
            requiredUnits: needsUnits ? '1' : group.requiredUnits,
          })
        }
      />
      {mode !== 'fixed' && (
        <Field id={`${id}-units`} label={translator(`${words.texts}.requiredUnits`)}>
          <Input
            id={`${id}-units`}
            type="number"
            className="max-w-28 text-right"
            value={group.requiredUnits}
            onChange={(event) => onChange({ ...group, requiredUnits: event.target.value })}
          />
        </Field>
      )}
      <Field id={`${id}-items`} label={translator(words.items)}>
        <Combobox
          id={`${id}-items`}
          className="bg-card"
          options={items
            .filter((item) => !chosen.has(item.id))
            .map(({ id: value, name: label, description }) => ({ value, label, description }))}
          value=""
          onValueChange={(itemId) =>
            onChange({ ...group, options: [...options, newOption(itemId, mode)] })
          }
          placeholder={translator(words.addItem)}
          searchPlaceholder={translator(words.searchItems)}
          emptyMessage={translator(words.noItems)}
          maxHeight="min(280px, 42vh)"
        />
      </Field>
      {options.length > 0 && (
        <ul className="divide-y rounded-md border bg-card">
          {options.map((option) => (
            <ChoiceOptionRow
              key={option.itemId}
              kind={kind}
              mode={mode}
              name={nameOf(option.itemId)}
              option={option}
              onChange={(changed) =>
                onChange({
                  ...group,
                  options: options.map((known) => (known === option ? changed : known)),
                })
              }
              onRemove={() =>
                onChange({ ...group, options: options.filter((known) => known !== option) })
              }
            />
          ))}
        </ul>
      )}
    </section>
  );
}
