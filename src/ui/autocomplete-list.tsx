/*
 * Draws the matches of a search field as a list of options, or a message when there are none. It
 * keeps no state: pointing and choosing are reported to the parent, which passes the pointed
 * position back in.
 */
import { useEffect } from 'react';
import { cn } from './cn';
import { listRow } from './floating';

/**
 * The value serves as the key of its row, so it has to be unique within a list.
 */
export type AutocompleteOption = { value: string; label: string; description?: string };

type AutocompleteListProps = {
  id: string;
  options: AutocompleteOption[];
  value: string;
  /** -1 for none. */
  pointedAt: number;
  onPoint: (index: number) => void;
  onChoose: (option: AutocompleteOption) => void;
  emptyMessage: string;
};

export function AutocompleteList({
  id,
  options,
  value,
  pointedAt,
  onPoint,
  onChoose,
  emptyMessage,
}: AutocompleteListProps) {
  // Keeps the pointed row visible when the arrow keys go past the edge of the scrolling list.
  useEffect(() => {
    // Row ids are built from the list's id and the position, the same way as the field's
    // `aria-activedescendant`; change both together. For -1 no such element exists, and nothing
    // scrolls.
    const option = document.getElementById(`${id}-${pointedAt}`);
    // With `nearest` a row that is already in full view does not move the list.
    option?.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
  }, [id, pointedAt]);

  if (options.length === 0) {
    return <p className="px-2 py-3 text-center text-muted-foreground text-sm">{emptyMessage}</p>;
  }
  // Two marks are kept apart: `aria-selected` is the value already chosen, and `data-highlighted`
  // is the row that Enter would take. The latter is an empty text or absent, as a style can match
  // on its mere presence.
  return (
    <div id={id} role="listbox">
      {options.map((option, index) => (
        // biome-ignore lint/a11y/useKeyWithClickEvents: Enter in the field chooses it.
        <div
          key={option.value}
          id={`${id}-${index}`}
          role="option"
          tabIndex={-1}
          aria-selected={option.value === value}
          data-highlighted={index === pointedAt ? '' : undefined}
          className={cn(listRow, 'block')}
          onPointerMove={() => onPoint(index)}
          onClick={() => onChoose(option)}
        >
          <b className="block truncate font-medium">{option.label}</b>
          {option.description && (
            <small className="block truncate text-muted-foreground text-xs">
              {option.description}
            </small>
          )}
        </div>
      ))}
    </div>
  );
}
