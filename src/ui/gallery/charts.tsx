/*
 * Shows the autocomplete field and the charts on one small set of dishes.
 */
import { useState } from 'react';
import { AutocompleteInput } from '../autocomplete-input';
import { AxisChart } from '../charts/axis-chart';
import { Donut } from '../charts/donut';
import { Label } from '../label';
import { Section } from './section';

/**
 * The values add up to 100 (42 + 31 + 18 + 9), so each is also its share in percent. The last name
 * is far longer than the rest and shows how long labels are handled.
 */
const DISHES = [
  { label: 'Casado con pollo', value: 42, color: '#3B82F6' },
  { label: 'Gallo pinto', value: 31, color: '#10B981' },
  { label: 'Chifrijo', value: 18, color: '#F59E0B' },
  {
    label: 'Casado con pechuga de pollo a la plancha y plátano maduro',
    value: 9,
    color: '#EF4444',
  },
];

export function ChartSection() {
  const [dish, setDish] = useState('');
  // Props for all three charts. What follows the spread wins, so the line chart draws three points
  // instead of four.
  const chart = { points: DISHES, describe: ({ value }: { value: number }) => `${value} sold` };
  return (
    <Section title="Charts">
      <Label className="grid gap-2">
        Dish
        <AutocompleteInput
          options={DISHES.map(({ label }) => ({ value: label, label }))}
          value={dish}
          onValueChange={setDish}
        />
      </Label>
      <Donut {...chart} name="Shares" />
      <AxisChart {...chart} name="Bars" tick={String} hasNames />
      <AxisChart {...chart} points={DISHES.slice(0, 3)} name="Line" tick={String} line />
    </Section>
  );
}
