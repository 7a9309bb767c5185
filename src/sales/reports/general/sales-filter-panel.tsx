import { ChevronDown, ListFilter, X } from 'lucide-react';
import { useId, useState } from 'react';
import { useProducts } from '../../../catalog/use-catalog';
import { useTranslator } from '../../../i18n/language-context';
import { AutocompleteInput } from '../../../ui/autocomplete-input';
import { Button } from '../../../ui/button';
import { cn } from '../../../ui/cn';
import { Field } from '../../../ui/field';
import { Input } from '../../../ui/input';
import { Status } from '../../../ui/status';
import { FilterSelect } from './filter-select';
import { ItemSummary } from './item-summary';
import type { SalesFilterState } from './use-sales-filters';

/** Folded on phones, where it would push the sales out of sight. */
export function SalesFilterPanel({ state }: { state: SalesFilterState }) {
  const translator = useTranslator();
  const { products, isLoading } = useProducts();
  const [isUnfolded, setIsUnfolded] = useState(false);
  const [itemId, discountId] = [useId(), useId()];
  const { filters, setFilters, activeFilters } = state;

  return (
    <section
      aria-label={translator('Sales.filters')}
      className="@container grid gap-3 border-b p-4"
    >
      <div className="flex min-h-10 flex-wrap items-center gap-2">
        <button
          type="button"
          aria-expanded={isUnfolded}
          className="touch-area flex items-center gap-2 font-medium text-sm md:pointer-events-none"
          onClick={() => setIsUnfolded(!isUnfolded)}
        >
          <ListFilter className="size-4" />
          {translator('Sales.filters')}
          <ChevronDown
            className={cn('size-4 transition-transform md:hidden', isUnfolded && 'rotate-180')}
          />
        </button>
        {activeFilters > 0 && (
          <>
            <Status tone="info">
              {activeFilters} {translator('Global.active')}
            </Status>
            <Button variant="ghost" className="ml-auto" onClick={state.clearFilters}>
              <X />
              {translator('Sales.clearFilters')}
            </Button>
          </>
        )}
      </div>
      <div
        className={cn(
          'grid @3xl:grid-cols-4 items-end gap-3 md:grid-cols-2',
          !isUnfolded && 'max-md:hidden',
        )}
      >
        <FilterSelect
          label={translator('Sales.soldBy')}
          all={translator('Sales.allSalespeople')}
          options={state.uniqueSalespeople.map((name) => ({ id: name, name }))}
          value={filters.salesperson}
          onChange={(salesperson) => setFilters({ salesperson })}
        />
        <FilterSelect
          label={translator('Global.paymentMethod')}
          all={translator('Sales.allPaymentMethods')}
          options={state.uniquePaymentMethods}
          value={filters.paymentMethodId}
          onChange={(paymentMethodId) => setFilters({ paymentMethodId })}
        />
        <Field id={itemId} label={translator('Global.items')}>
          <AutocompleteInput
            id={itemId}
            options={products.map(({ name, category }) => ({
              value: name,
              label: name,
              description: category,
            }))}
            value={filters.itemName}
            onValueChange={(itemName) => setFilters({ itemName })}
            placeholder={translator('Sales.searchByItem')}
            emptyMessage={translator('ProductsCatalog.noProductsFound')}
            disabled={isLoading}
          />
        </Field>
        <Field id={discountId} label={`${translator('Global.discount')} (%)`}>
          <div className="flex items-center gap-2">
            <Input
              id={discountId}
              type="number"
              min={0}
              max={100}
              placeholder="0"
              aria-label={translator('Sales.minDiscount')}
              value={filters.minDiscount}
              onChange={({ target }) => setFilters({ minDiscount: target.value })}
            />
            –
            <Input
              type="number"
              min={0}
              max={100}
              placeholder="100"
              aria-label={translator('Sales.maxDiscount')}
              value={filters.maxDiscount}
              onChange={({ target }) => setFilters({ maxDiscount: target.value })}
            />
          </div>
        </Field>
      </div>
      {filters.itemName && <ItemSummary state={state} />}
    </section>
  );
}
