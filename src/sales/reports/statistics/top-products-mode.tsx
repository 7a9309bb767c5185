/*
 * Offers the choice between the quantity and revenue rankings, with translated labels on the
 * shared ModeControl. It keeps no state: the parent owns the mode and learns of a change through
 * onChange.
 */
import { useTranslator } from '../../../i18n/language-context';
import { ModeControl } from '../mode-control';

export type TopProductsMode = 'quantity' | 'revenue';

type TopProductsModeControlProps = {
  value: TopProductsMode;
  onChange: (mode: TopProductsMode) => void;
};

export function TopProductsModeControl(props: TopProductsModeControlProps) {
  const translator = useTranslator();
  const modes = { quantity: translator('Sales.quantity'), revenue: translator('Sales.revenue') };
  return <ModeControl label={translator('Sales.topProducts')} modes={modes} {...props} />;
}
