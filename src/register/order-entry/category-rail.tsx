/*
 * Offers a button for all categories and then one for each category given. It keeps no choice of
 * its own: a tap is reported through onSelect, and the caller's selected decides which button is
 * pressed.
 */
import { memo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { ALL_CATEGORIES } from './catalog-products';

/**
 * Categories serve as React keys, so they have to be distinct. An unchanged rail skips a render
 * only if the caller passes the same array and the same onSelect again.
 */
type CategoryRailProps = {
  categories: string[];
  selected: string;
  onSelect: (category: string) => void;
};

/** Beside the products; on phones a row above them. */
export const CategoryRail = memo(({ categories, selected, onSelect }: CategoryRailProps) => {
  const translator = useTranslator();
  return (
    <nav
      aria-label={translator('Global.categories')}
      className="flex shrink-0 gap-1 overflow-auto overscroll-contain border-b p-2 md:w-40 md:flex-col md:border-r md:border-b-0 xl:w-44"
    >
      {[ALL_CATEGORIES, ...categories].map((category) => (
        <button
          key={category}
          type="button"
          aria-pressed={category === selected}
          onClick={() => onSelect(category)}
          className="min-h-11 shrink-0 rounded-md chosen:bg-primary/12 px-3 py-2 text-left font-medium text-sm chosen:text-primary leading-tight hover:bg-accent"
        >
          {category || translator('ProductCategories.All')}
        </button>
      ))}
    </nav>
  );
});
