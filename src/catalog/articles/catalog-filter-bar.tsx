import { ChevronDown } from 'lucide-react';
import { memo, useCallback, useMemo } from 'react';
import { useStore } from 'zustand';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { SearchField } from '../../ui/search-field';
import type { Provider } from '../products/product';
import {
  ALL,
  chooseFilterType,
  chooseOption,
  chosenOption,
  type FilterType,
} from './article-filter';
import { type FilterOption, FilterOptions } from './filter-options';
import { changeFilter, type ListStore } from './list-store';

type CatalogFilterBarProps = {
  list: ListStore;
  placeholder: string;
  categories: readonly FilterOption[];
  providers: readonly Provider[];
};

/** The search, and the categories or providers to choose from. */
export function CatalogFilterBar({
  list,
  placeholder,
  categories,
  providers,
}: CatalogFilterBarProps) {
  const translator = useTranslator();
  const filter = useStore(list, (state) => state.filter);
  const options = useMemo(
    () => [
      { value: ALL, label: translator('ProductCategories.All') },
      ...(filter.type === 'categories'
        ? categories
        : providers.map(({ id, name }) => ({ value: id, label: name }))),
    ],
    [filter.type, categories, providers, translator],
  );
  const choose = useCallback(
    (value: string) => changeFilter(list, (known) => chooseOption(known, value)),
    [list],
  );

  const chooseType = useCallback(
    (type: FilterType) => changeFilter(list, (known) => chooseFilterType(known, type)),
    [list],
  );

  return (
    <>
      <SearchField
        className="min-w-40 flex-1 self-start md:min-w-52 md:max-w-64"
        placeholder={placeholder}
        value={filter.search}
        onChange={(search) => changeFilter(list, (known) => ({ ...known, search }))}
      />
      <FilterTypeMenu type={filter.type} onChange={chooseType} />
      <FilterOptions options={options} chosen={chosenOption(filter)} onChoose={choose} />
    </>
  );
}

type FilterTypeMenuProps = { type: FilterType; onChange: (type: FilterType) => void };

const FilterTypeMenu = memo(function FilterTypeMenu({ type, onChange }: FilterTypeMenuProps) {
  const translator = useTranslator();
  return (
    <DropdownMenu>
      <DropdownMenuTrigger asChild>
        <Button type="button" variant="outline" className="self-start bg-card">
          {translator(`Global.${type}`)}
          <ChevronDown className="transition-transform in-data-[state=open]:rotate-180" />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="start">
        {(['categories', 'providers'] as const).map((choice) => (
          <DropdownMenuItem key={choice} onSelect={() => onChange(choice)}>
            {translator(`Global.${choice}`)}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  );
});
