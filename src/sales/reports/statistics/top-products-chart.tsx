/*
 * Charts the leading products of two ready-made rankings, by quantity or by revenue. The mode held
 * here picks the list, the number plotted and the way it is written, so all three change together
 * when the control is used.
 */
import { useState } from 'react';
import { roundKg } from '../../../catalog/amounts/weights';
import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { AxisChart } from '../../../ui/charts/axis-chart';
import { Panel } from '../../../ui/panel';
import { colorAt, TOP_PRODUCTS_COLORS } from '../chart-colors';
import type { TopProductRow } from '../product-sales';
import { type TopProductsMode, TopProductsModeControl } from './top-products-mode';

/**
 * Cut from the list of the current mode; a product's place in it, 0 to 9, also picks its colour.
 */
const SHOWN = 10;

export function TopProductsChart({ ranked }: { ranked: Record<TopProductsMode, TopProductRow[]> }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const [mode, setMode] = useState<TopProductsMode>('quantity');
  // Quantities may be weights, and sums of decimals can carry noise, as 0.1 + 0.2 gives
  // 0.30000000000000004, which String would print in full.
  const measure = ({ quantitySold, totalRevenue }: TopProductRow) =>
    mode === 'quantity' ? roundKg(quantitySold) : totalRevenue;
  // Used for ticks and descriptions alike; a quantity is written bare, without a unit.
  const write = mode === 'quantity' ? String : formatAmount;

  return (
    <Panel
      title={translator('Sales.topProducts')}
      actions={<TopProductsModeControl value={mode} onChange={setMode} />}
    >
      <AxisChart
        name={translator('Sales.topProducts')}
        height={300}
        hasNames
        tick={write}
        points={ranked[mode].slice(0, SHOWN).map((product, rank) => ({
          id: product.id,
          label: product.name,
          value: measure(product),
          color: colorAt(TOP_PRODUCTS_COLORS, rank),
        }))}
        describe={({ value }) => write(value)}
      />
    </Panel>
  );
}
