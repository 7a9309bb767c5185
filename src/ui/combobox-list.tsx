/*
 * Draws a search field over a list of options and headings, and keeps only the rows near the
 * visible part in the DOM. The rows arrive already filtered: typed text goes up to the caller,
 * which answers with new rows. The only state held here is the row last pointed at, by key or
 * pointer. Keys are heard on the outermost element, so they work whether the focus is on the list
 * or in the field. Whatever needs the highlighted row reads active, which is never a heading, and
 * not pointedAt, which may be.
 */
import { useVirtualizer } from '@tanstack/react-virtual';
import { Check, Search } from 'lucide-react';
import {
  type KeyboardEvent,
  type ReactNode,
  type Ref,
  useEffect,
  useId,
  useRef,
  useState,
} from 'react';
import { cn } from './cn';
import type { ComboboxOption, ComboboxRow } from './combobox-options';
import { listRow } from './floating';

type ComboboxListProps = {
  ref: Ref<HTMLDivElement>;
  rows: ComboboxRow[];
  value: string | undefined;
  onChoose: (option: ComboboxOption) => void;
  search: string;
  onSearch: (text: string) => void;
  searchPlaceholder: string | undefined;
  emptyMessage: ReactNode;
  maxHeight: string;
};

/**
 * Gives undefined for a heading and also for an index outside the rows, so callers may look up -1
 * or a row that is gone without checking first.
 */
const optionIn = (row: ComboboxRow | undefined) =>
  row && 'option' in row ? row.option : undefined;

/** The next option from a row on, over the headings between. */
function findOption(rows: ComboboxRow[], from: number, step: 1 | -1) {
  // A start outside the rows ends the loop at once, and the result is undefined. With a heading at
  // 3 and options at 2 and 4, a step down from 2 starts at 3, passes the heading and returns 4.
  for (let index = from; index >= 0 && index < rows.length; index += step) {
    if (optionIn(rows[index])) return index;
  }
}

/** The search field and, of what it finds, the rows in sight. */
export function ComboboxList({
  ref,
  rows,
  value,
  onChoose,
  search,
  onSearch,
  searchPlaceholder,
  emptyMessage,
  maxHeight,
}: ComboboxListProps) {
  // Each option's id is this one with its row index added, which lets the field name the
  // highlighted option to a screen reader while the focus stays where it is.
  const listId = useId();
  const searchField = useRef<HTMLInputElement>(null);
  const scroller = useRef<HTMLDivElement>(null);
  // Looked up on the first render only. It is -1 when no row has the value, and it isn't corrected
  // when the rows change later.
  const [pointedAt, setPointedAt] = useState(() =>
    rows.findIndex((row) => optionIn(row)?.value === value),
  );
  // Derived on every render, because pointedAt can be -1, a heading, or past the end of a
  // shortened list. In those cases the first option is taken: with a heading at 0 and an option at
  // 1, pointedAt 0 gives active 1. Without any option it is 0, which optionIn then turns into
  // undefined.
  const active = optionIn(rows[pointedAt]) ? pointedAt : (findOption(rows, 0, 1) ?? 0);
  const virtualizer = useVirtualizer({
    count: rows.length,
    getScrollElement: () => scroller.current,
    // Pixels assumed until measureElement has read the real height of a drawn row. A heading and
    // two options with descriptions are first taken as 32 + 52 + 52 = 136.
    estimateSize: (index) => (optionIn(rows[index])?.description ? 52 : 32),
    getItemKey: (index) => {
      const row = rows[index];
      return row && 'heading' in row ? `heading ${row.heading}` : (optionIn(row)?.value ?? index);
    },
    overscan: 5,
  });

  // Undefined means that no option lies that way, so the highlight stays on the first or last one
  // and doesn't wrap around.
  const moveTo = (index: number | undefined) => {
    if (index === undefined) return;
    setPointedAt(index);
    virtualizer.scrollToIndex(index);
  };

  // Opened on the chosen option, not at the top of a thousand others.
  const start = useRef(active);
  // The ref keeps the first render's row. With active itself as a dependency, the list would jump
  // to the centre at each move of the pointer.
  useEffect(() => virtualizer.scrollToIndex(start.current, { align: 'center' }), [virtualizer]);

  const handleKey = (event: KeyboardEvent) => {
    const moves: Record<string, () => number | undefined> = {
      ArrowDown: () => findOption(rows, active + 1, 1),
      ArrowUp: () => findOption(rows, active - 1, -1),
      Home: () => findOption(rows, 0, 1),
      End: () => findOption(rows, rows.length - 1, -1),
    };
    const move = moves[event.key];
    if (move) {
      // Otherwise the browser would also scroll the list or move the caret in the search field.
      event.preventDefault();
      moveTo(move());
    } else if (event.key === 'Enter') {
      event.preventDefault();
      const option = optionIn(rows[active]);
      if (option) onChoose(option);
    } else if (event.key.length === 1 && !event.ctrlKey && !event.metaKey) {
      // The letter itself arrives in the field.
      searchField.current?.focus();
    }
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: keys typed anywhere in it move through the list.
    <div ref={ref} tabIndex={-1} className="outline-none" onKeyDown={handleKey}>
      <div className="flex items-center gap-2 border-b px-3">
        <Search className="size-4 shrink-0 opacity-50" />
        <input
          ref={searchField}
          role="combobox"
          aria-expanded
          aria-controls={listId}
          aria-activedescendant={optionIn(rows[active]) && `${listId}-${active}`}
          aria-label={searchPlaceholder}
          autoComplete="off"
          className="h-11 w-full bg-transparent text-base outline-none placeholder:text-muted-foreground md:text-sm"
          placeholder={searchPlaceholder}
          value={search}
          onChange={(event) => {
            // The new text brings other rows, so the old index means nothing. Index 0 may be a
            // heading, which active steps over.
            onSearch(event.target.value);
            setPointedAt(0);
            scroller.current?.scrollTo({ top: 0 });
          }}
        />
      </div>
      {rows.length === 0 && (
        <div className="py-6 text-center text-muted-foreground text-sm">{emptyMessage}</div>
      )}
      <div
        ref={scroller}
        id={listId}
        role="listbox"
        tabIndex={-1}
        className="overflow-y-auto overscroll-contain outline-none"
        style={{ maxHeight }}
      >
        <div
          role="presentation"
          className="relative"
          style={{ height: virtualizer.getTotalSize() }}
        >
          {virtualizer.getVirtualItems().map(({ index, key, start }) => {
            const row = rows[index];
            const option = optionIn(row);
            return (
              <div
                key={key}
                ref={virtualizer.measureElement}
                data-index={index}
                role="presentation"
                className="absolute inset-x-0 top-0 px-1"
                style={{ transform: `translateY(${start}px)` }}
              >
                {option ? (
                  // biome-ignore lint/a11y/useKeyWithClickEvents: Enter chooses it, wherever the focus is.
                  <div
                    id={`${listId}-${index}`}
                    role="option"
                    tabIndex={-1}
                    aria-selected={option.value === value}
                    data-highlighted={index === active ? '' : undefined}
                    className={listRow}
                    onPointerMove={() => setPointedAt(index)}
                    onClick={() => onChoose(option)}
                  >
                    <Check className={cn(option.value !== value && 'invisible')} />
                    <div className="min-w-0">
                      <div className="truncate font-medium">{option.label}</div>
                      {option.description && (
                        <div className="truncate text-muted-foreground text-xs">
                          {option.description}
                        </div>
                      )}
                    </div>
                  </div>
                ) : (
                  <div
                    role="presentation"
                    className="px-2 py-1.5 font-medium text-muted-foreground text-xs"
                  >
                    {row && 'heading' in row && row.heading}
                  </div>
                )}
              </div>
            );
          })}
        </div>
      </div>
    </div>
  );
}
