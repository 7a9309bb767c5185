import { ChevronDown } from 'lucide-react';
import { memo, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { useRowOverflow } from './use-row-overflow';

export type FilterOption = { value: string; label: string };

type FilterOptionsProps = {
  options: readonly FilterOption[];
  chosen: string;
  onChoose: (value: string) => void;
};

/** One line that scrolls sideways, or all lines at once. Kept apart from the search, letter by letter. */
export const FilterOptions = memo(function FilterOptions({
  options,
  chosen,
  onChoose,
}: FilterOptionsProps) {
  const translator = useTranslator();
  const [isExpanded, setExpanded] = useState(false);
  const key = `${isExpanded}|${options.map(({ value }) => value).join('|')}`;
  const { containerRef, rowRef, isOverflowing } = useRowOverflow(key);
  const goesOn = isOverflowing && !isExpanded;

  return (
    <div className="flex min-w-0 flex-1 basis-64 items-start gap-2 max-md:basis-full">
      <div
        ref={containerRef}
        className={cn(
          'min-w-0 flex-1 overflow-x-auto rounded-md [scrollbar-width:none]',
          goesOn && 'mask-r-from-[calc(100%-1.5rem)]',
        )}
      >
        <div
          ref={rowRef}
          className={cn(
            'flex gap-2',
            isExpanded && 'flex-wrap',
            // Scrolled to its end, the last one stands clear of the fading edge.
            goesOn && 'after:w-4 after:shrink-0',
          )}
        >
          {options.map(({ value, label }) => (
            <Button
              key={value}
              type="button"
              variant="outline"
              className="px-3"
              aria-pressed={value === chosen}
              onClick={() => onChoose(value)}
            >
              {label}
            </Button>
          ))}
        </div>
      </div>
      {isOverflowing && (
        <Button
          type="button"
          variant="ghost"
          size="icon"
          aria-label={translator('Global.all')}
          aria-expanded={isExpanded}
          onClick={() => setExpanded(!isExpanded)}
        >
          <ChevronDown className={cn('transition-transform', isExpanded && 'rotate-180')} />
        </Button>
      )}
    </div>
  );
});
