import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { unitName } from '../../ingredients/ingredient-units';
import { type CatalogKind, otherCatalog } from './catalog-kind';
import type { ReceivedLine } from './use-received-lines';

type ItemOfLineProps = { catalog: CatalogKind; line: ReceivedLine; onLink: () => void };

const CATALOG_NAMES = {
  products: 'Products.products',
  ingredients: 'Ingredients.ingredients',
} as const;

/** What a line goes into, and in which unit. A press links it to something else. */
export function ItemOfLine({ catalog, line, onLink }: ItemOfLineProps) {
  const translator = useTranslator();
  const { item, name, elsewhere, isDoubtful, isPicked } = line;
  if (!item) {
    return (
      <div className="flex flex-wrap items-center gap-x-2">
        {elsewhere && (
          <span className="text-muted-foreground text-xs">
            {translator(CATALOG_NAMES[otherCatalog(catalog)])}: {elsewhere}
          </span>
        )}
        <Button
          type="button"
          variant={elsewhere ? 'ghost' : 'outline'}
          size="sm"
          aria-label={`${translator('ProductsXML.add')}: ${name}`}
          onClick={onLink}
        >
          {translator('ProductsXML.add')}
        </Button>
      </div>
    );
  }
  return (
    <div className="grid justify-items-start gap-1">
      <Button
        type="button"
        variant="outline"
        size="sm"
        className="h-auto min-h-9 whitespace-normal py-1 text-left"
        aria-label={`${translator('ProductsXML.inStock')}: ${name}, ${item.name}`}
        onClick={onLink}
      >
        {item.name} <span className="text-muted-foreground">{unitName(item.unit, translator)}</span>
      </Button>
      {isDoubtful && !isPicked && (
        <span className="font-medium text-warning text-xs">
          {translator('ProductsXML.codeOfAnother')}
        </span>
      )}
    </div>
  );
}
