/*
 * Lets a person search a list of options by typing and choose one by tap or keyboard. The parent
 * owns the chosen value; the typed text, the open state and the pointed row are kept here and are
 * reset together when typing ends. Typing opens the list, the matches are worked out anew on each
 * render, and the focus stays in the field while the list only displays them. The field and the
 * list share an id and the row positions, so both must use the same array of matches.
 */
import { type KeyboardEvent, type Ref, useId, useRef, useState } from 'react';
import { findBest, toSearchable } from '../i18n/search';
import { AutocompleteList, type AutocompleteOption } from './autocomplete-list';
import { Input } from './input';
import { Popover, PopoverAnchor, PopoverContent } from './popover';

type AutocompleteInputProps = {
  ref?: Ref<HTMLInputElement>;
  id?: string;
  options?: AutocompleteOption[];
  value?: string;
  /** Hears what was chosen, and an empty text when the field is cleared; never what is only typed. */
  onValueChange: (value: string) => void;
  placeholder?: string;
  emptyMessage?: string;
  disabled?: boolean;
  className?: string;
};

/**
 * One shared empty array, so a missing list is the same object on every render.
 */
const NO_OPTIONS: AutocompleteOption[] = [];

/**
 * Blank text finds nothing, so an empty field does not offer the whole list. The label and the
 * description are searched, but not the value.
 */
function findOptions(options: AutocompleteOption[], text: string) {
  if (!text.trim()) return NO_OPTIONS;
  return findBest(
    options.map((option) => toSearchable(option, option.label, option.description)),
    text,
  );
}

/** A text field that offers what its options have in common with the typed text. */
export function AutocompleteInput({
  ref,
  id,
  options = NO_OPTIONS,
  value = '',
  onValueChange,
  placeholder = 'Search...',
  emptyMessage = 'No results found',
  disabled = false,
  className,
}: AutocompleteInputProps) {
  const listId = useId();
  const field = useRef<HTMLDivElement>(null);
  /** Undefined while nobody types: then the chosen option shows. */
  const [typed, setTyped] = useState<string>();
  const [isOpen, setIsOpen] = useState(false);
  const [pointedAt, setPointedAt] = useState(-1);
  // A value that none of the options has is shown as it is, so the field does not look empty while
  // something is chosen.
  const chosen = value && (options.find((option) => option.value === value)?.label ?? value);
  const text = typed ?? chosen;
  // The search runs only while the list is open.
  const matches = isOpen ? findOptions(options, text) : NO_OPTIONS;
  // Does not ask for matches, so that the list can say that there are none. It does ask for text,
  // since the parent may empty the value while the list is open.
  const isShown = isOpen && text.trim() !== '';

  const stopTyping = () => {
    setIsOpen(false);
    setTyped(undefined);
    setPointedAt(-1);
  };
  // Enter with no row pointed at arrives here as undefined and changes nothing. Typing ends first,
  // so the field shows the label of the new value as soon as the parent passes it on.
  const choose = (option: AutocompleteOption | undefined) => {
    if (!option) return;
    stopTyping();
    onValueChange(option.value);
  };
  const type = (next: string) => {
    // The field's own button empties it, and so may the person.
    if (next === '' && value) onValueChange('');
    // Empty text becomes undefined, which would bring back the chosen label. That is why the
    // parent is told to clear the value just before.
    setTyped(next || undefined);
    setIsOpen(next.trim() !== '');
    // The matches change with the text, so an old position would point at some other option.
    setPointedAt(-1);
  };

  const handleKey = (event: KeyboardEvent) => {
    const keys: Record<string, () => void> = {
      // Starts from -1, so the first press points at row 0. It stops at the last row: with 3
      // matches, pressing at 2 stays at 2.
      ArrowDown: () => setPointedAt(Math.min(pointedAt + 1, matches.length - 1)),
      ArrowUp: () => setPointedAt(Math.max(pointedAt - 1, 0)),
      Enter: () => choose(matches[pointedAt]),
      Escape: stopTyping,
    };
    const act = keys[event.key];
    // Leaves before the default is prevented, so without a list Enter can still submit a form and
    // the arrows move the cursor.
    if (!act || !isShown || matches.length === 0) return;
    event.preventDefault();
    act();
  };

  // The popover would move the focus into itself on opening and back on closing; both are
  // prevented, so the person can go on typing.
  return (
    <Popover open={isShown} onOpenChange={(open) => !open && stopTyping()}>
      <PopoverAnchor asChild>
        <div ref={field} className={className}>
          <Input
            ref={ref}
            id={id}
            role="combobox"
            aria-expanded={isShown}
            aria-controls={listId}
            aria-activedescendant={pointedAt >= 0 ? `${listId}-${pointedAt}` : undefined}
            autoComplete="off"
            clearable
            disabled={disabled}
            placeholder={placeholder}
            value={text}
            onChange={(event) => type(event.target.value)}
            onFocus={() => findOptions(options, text).length > 0 && setIsOpen(true)}
            onKeyDown={handleKey}
          />
        </div>
      </PopoverAnchor>
      <PopoverContent
        align="start"
        className="max-h-50 w-(--radix-popover-trigger-width) overflow-y-auto p-1"
        onOpenAutoFocus={(event) => event.preventDefault()}
        onCloseAutoFocus={(event) => event.preventDefault()}
        onEscapeKeyDown={(event) => event.preventDefault()}
        onInteractOutside={(event) => {
          // The field lies outside the popover, so a tap on it would count as leaving and close
          // the list.
          if (field.current?.contains(event.target as Node)) event.preventDefault();
        }}
      >
        <AutocompleteList
          id={listId}
          options={matches}
          value={value}
          pointedAt={pointedAt}
          onPoint={setPointedAt}
          onChoose={choose}
          emptyMessage={emptyMessage}
        />
      </PopoverContent>
    </Popover>
  );
}
AutocompleteInput.displayName = 'AutocompleteInput';
