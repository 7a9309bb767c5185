/*
 * Shows a button with the chosen option's label, and opens a popover with a searchable list under
 * it. It owns the open state and the search text, while the chosen value belongs to the caller.
 * Typing goes through searchFor, which filters the options given here and tells the caller, who
 * may pass in others. A choice is reported first, then the search is cleared and the popover
 * closed.
 */
import { ChevronsUpDown } from 'lucide-react';
import { type ComponentProps, useMemo, useRef, useState } from 'react';
import { Button } from './button';
import { cn } from './cn';
import { ComboboxList } from './combobox-list';
import { type ComboboxOption, comboboxRows, searchableOptions } from './combobox-options';
import { Popover, PopoverContent, PopoverTrigger } from './popover';

/**
 * One shared array as the default. A new [] at each render would change the dependency of useMemo
 * and prepare the options again every time.
 */
const NO_OPTIONS: ComboboxOption[] = [];

type ComboboxProps = Omit<ComponentProps<'button'>, 'value'> &
  Pick<
    ComponentProps<typeof PopoverContent>,
    'align' | 'side' | 'sideOffset' | 'avoidCollisions' | 'collisionPadding'
  > & {
    options?: ComboboxOption[];
    value?: string;
    onValueChange?: (value: string) => void;
    /** Hears every change of the search, to load the options that it finds. */
    onSearch?: (text: string) => void;
    placeholder?: string;
    searchPlaceholder?: string;
    emptyMessage?: string;
    loading?: boolean;
    loadingMessage?: string;
    maxHeight?: string;
  };

/** One choice out of many, found by typing. */
export function Combobox({
  options = NO_OPTIONS,
  value,
  onValueChange,
  onSearch,
  placeholder,
  searchPlaceholder,
  emptyMessage,
  loading = false,
  loadingMessage,
  disabled = false,
  className,
  maxHeight = '200px',
  align = 'start',
  side = 'bottom',
  sideOffset = 4,
  avoidCollisions = true,
  collisionPadding = 12,
  ...buttonProps
}: ComboboxProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [search, setSearch] = useState('');
  const list = useRef<HTMLDivElement>(null);
  const searchable = useMemo(() => searchableOptions(options), [options]);
  // Nothing is searched while the popover is closed, which matters on a page with many of these
  // and long lists.
  const rows = useMemo(
    () => (isOpen ? comboboxRows(searchable, search) : []),
    [isOpen, searchable, search],
  );
  // Looked up in all options, not in the rows, so the label stays on the button while a search
  // hides its option. A value that no option has leaves the placeholder.
  const chosen = options.find((option) => option.value === value);

  const searchFor = (text: string) => {
    setSearch(text);
    onSearch?.(text);
  };

  return (
    <Popover open={isOpen} onOpenChange={setIsOpen} modal>
      <PopoverTrigger asChild>
        <Button
          type="button"
          variant="outline"
          role="combobox"
          aria-expanded={isOpen}
          disabled={disabled || loading}
          className={cn('w-full justify-between font-normal', className)}
          {...buttonProps}
        >
          <span className={cn('truncate', !chosen && 'text-muted-foreground')}>
            {loading ? loadingMessage : (chosen?.label ?? placeholder)}
          </span>
          <ChevronsUpDown className="opacity-50" />
        </Button>
      </PopoverTrigger>
      <PopoverContent
        className="w-(--radix-popover-trigger-width) p-0"
        {...{ align, side, sideOffset, avoidCollisions, collisionPadding }}
        onOpenAutoFocus={(event) => {
          // Not the search field: that would bring up the keyboard of a tablet, over the list.
          event.preventDefault();
          // The focus goes to the list's outer element, which hears the arrow keys at once and
          // passes the focus to the search field when a letter is typed.
          list.current?.focus();
        }}
      >
        <ComboboxList
          ref={list}
          rows={rows}
          value={value}
          onChoose={(option) => {
            onValueChange?.(option.value);
            // Through searchFor, so that a caller who loads options by search hears of the empty
            // text too. Without a search there is nothing to reset, and it isn't called.
            if (search) searchFor('');
            setIsOpen(false);
          }}
          search={search}
          onSearch={searchFor}
          searchPlaceholder={searchPlaceholder}
          emptyMessage={loading ? loadingMessage : emptyMessage}
          maxHeight={maxHeight}
        />
      </PopoverContent>
    </Popover>
  );
}
