import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { INGREDIENT_UNITS } from '../../ingredients/ingredient-units';
import type { StockUnit } from './received-amount';
import type { ReceivedLine } from './use-received-lines';

export function useUnitName() {
  const translator = useTranslator();
  return (unit: StockUnit) => (unit === 'unit' ? translator(INGREDIENT_UNITS.unit) : unit);
}

/** What a line goes into, and in which unit. A press links it to something else. */
export function ItemOfLine({ line, onLink }: { line: ReceivedLine; onLink: () => void }) {
  const translator = useTranslator();
  const unitName = useUnitName();
  const { item, name, isDoubtful, isPicked } = line;
  if (!item) {
    return (
      <Button
        type="button"
        variant="outline"
        size="sm"
        aria-label={`${translator('ProductsXML.add')}: ${name}`}
        onClick={onLink}
      >
        {translator('ProductsXML.add')}
      </Button>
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
        {item.name} <span className="text-muted-foreground">{unitName(item.unit)}</span>
      </Button>
      {isDoubtful && !isPicked && (
        <span className="font-medium text-warning text-xs">
          {translator('ProductsXML.codeOfAnother')}
        </span>
      )}
    </div>
  );
}
