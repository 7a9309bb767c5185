/*
 * Lists the lines of a recipe draft with an editable quantity, the cost of one unit and the line
 * total, and adds them up below. It is controlled: an edit or removal builds a new array for
 * onChange, and the totals are worked out from the lines on each render. Quantities stay text
 * while they are typed; the functions of recipe-draft read them as numbers for the totals and for
 * marking lines without a usable amount.
 */
import { Trash2 } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { Input } from '../../ui/input';
import { useTapShield } from '../../ui/tap-shield';
import { unitName } from './ingredient-units';
import { hasQuantity, lineCost, type RecipeDraftLine, recipeCost } from './recipe-draft';

/**
 * Shared by the header and the rows. Each row is a grid of its own, so the wide layout needs fixed
 * widths for quantity, cost, total and button; widths that follow the content would differ from
 * row to row. In a narrow container two columns remain and the cells wrap.
 */
const COLUMNS =
  'grid grid-cols-[minmax(0,1fr)_auto] items-center gap-x-3 gap-y-1 px-3 @xl:grid-cols-[minmax(0,1fr)_10rem_6rem_7rem_2.5rem]';

type RecipeLinesTableProps = {
  lines: readonly RecipeDraftLine[];
  onChange: (lines: RecipeDraftLine[]) => void;
  disabled?: boolean;
};

/** What goes into one unit, and what that costs. */
export function RecipeLinesTable({ lines, onChange, disabled }: RecipeLinesTableProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  if (lines.length === 0) {
    return (
      <p className="rounded-md border border-dashed p-4 text-center text-muted-foreground text-sm">
        {translator('Ingredients.noIngredientsYet')}
      </p>
    );
  }
  return (
    <div className="@container rounded-md border text-sm">
      <div
        aria-hidden
        className={cn(COLUMNS, 'h-9 text-muted-foreground text-xs @max-xl:hidden *:text-right')}
      >
        <span className="text-left!">{translator('Ingredients.ingredientItem')}</span>
        <span className="pr-12">{translator('Ingredients.ingredientQuantity')}</span>
        <span>{translator('Global.cost')}</span>
        <span>{translator('Global.total')}</span>
      </div>
      <ul className="divide-y border-b @xl:border-t">
        {lines.map((line) => (
          <RecipeRow
            key={line.ingredientId}
            line={line}
            disabled={disabled}
            onQuantity={(quantity) =>
              onChange(lines.map((known) => (known === line ? { ...known, quantity } : known)))
            }
            onRemove={() => onChange(lines.filter((known) => known !== line))}
          />
        ))}
      </ul>
      <p className="flex justify-between gap-3 p-3">
        {translator('Products.ingredientsTotalPrice')}
        <span className="font-semibold">{formatAmount(recipeCost(lines))}</span>
      </p>
    </div>
  );
}

type RecipeRowProps = {
  line: RecipeDraftLine;
  onQuantity: (quantity: string) => void;
  onRemove: () => void;
  disabled?: boolean;
};

function RecipeRow({ line, onQuantity, onRemove, disabled }: RecipeRowProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  // Removed, it leaves its place to the next one.
  useTapShield(true);
  return (
    <li className={cn(COLUMNS, 'py-2')}>
      <span className="min-w-0 break-words font-medium">{line.ingredientName || '—'}</span>
      <Button
        type="button"
        variant="ghost"
        size="icon"
        className="-mr-2 justify-self-end @xl:order-last @xl:mr-0"
        aria-label={`${translator('Global.delete')}: ${line.ingredientName}`}
        disabled={disabled}
        onClick={onRemove}
      >
        <Trash2 />
      </Button>
      <span className="flex items-center gap-2">
        <Input
          type="number"
          isMoney
          aria-label={`${translator('Ingredients.ingredientQuantity')}: ${line.ingredientName}`}
          className={cn('max-w-28 text-right', !hasQuantity(line) && 'border-destructive')}
          aria-invalid={!hasQuantity(line)}
          disabled={disabled}
          value={line.quantity}
          onChange={(event) => onQuantity(event.target.value)}
        />
        <span className="w-10 text-muted-foreground text-xs">
          {unitName(line.unit, translator)}
        </span>
      </span>
      <span className="whitespace-nowrap text-right text-muted-foreground @max-xl:hidden">
        {formatAmount(line.cost)}
      </span>
      <span className="whitespace-nowrap text-right">{formatAmount(lineCost(line))}</span>
    </li>
  );
}
