import { ChevronDown, ChevronUp } from 'lucide-react';
import { Fragment, useState } from 'react';
import { formatQuantityOrWeight } from '../../../catalog/amounts/weights';
import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { Button } from '../../../ui/button';
import { cn } from '../../../ui/cn';
import { COLUMN_HEAD } from '../../../ui/column-head';
import { Status } from '../../../ui/status';
import type { CategorySales } from '../product-sales';
import { formatUnitsAndWeight } from '../units-and-weight';

/** Phones leave out the headings and write the quantity below the name. */
const COLUMNS =
  'grid grid-cols-[minmax(0,1fr)_auto] items-center gap-x-4 px-4 @xl:grid-cols-[minmax(0,2fr)_minmax(0,1fr)_minmax(0,1fr)_7rem]';

export function CategoriesTable({ categories }: { categories: CategorySales[] }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const [open, setOpen] = useState<ReadonlySet<string>>(new Set());
  const toggle = (id: string) =>
    setOpen((before) => {
      const after = new Set(before);
      if (!after.delete(id)) after.add(id);
      return after;
    });

  return (
    <div className="text-sm">
      <div
        className={cn(
          COLUMNS,
          COLUMN_HEAD,
          'h-9 font-medium text-muted-foreground text-xs @max-xl:hidden',
        )}
      >
        <span>{translator('Global.category')}</span>
        <span className="text-right">{translator('Sales.quantitySold')}</span>
        <span className="text-right">{translator('Sales.totalRevenue')}</span>
        <span className="text-right">{translator('Sales.details')}</span>
      </div>
      <ul className="divide-y">
        {categories.map(({ categoryId, categoryName, products, totalRevenue }) => {
          const isOpen = open.has(categoryId);
          return (
            <li key={categoryId}>
              <div className={cn(COLUMNS, 'gap-y-1 py-2')}>
                <span className="break-words font-medium">{categoryName}</span>
                <Status tone="info" className="@max-xl:row-start-2 @xl:justify-self-end">
                  {formatUnitsAndWeight(products)}
                </Status>
                <span className="text-right font-semibold text-success">
                  {formatAmount(totalRevenue)}
                </span>
                <Button
                  variant="ghost"
                  className="-mr-3 justify-self-end"
                  aria-expanded={isOpen}
                  aria-label={`${translator(isOpen ? 'Sales.hide' : 'Sales.show')} ${categoryName}`}
                  onClick={() => toggle(categoryId)}
                >
                  {isOpen ? <ChevronUp /> : <ChevronDown />}
                  {translator(isOpen ? 'Sales.hide' : 'Sales.show')}
                </Button>
              </div>
              <div
                inert={!isOpen}
                className={cn(
                  'grid transition-[grid-template-rows,opacity] duration-250 ease-in-out',
                  isOpen ? 'grid-rows-[1fr]' : 'grid-rows-[0fr] opacity-0',
                )}
              >
                <div className="overflow-hidden bg-muted/60">
                  <Products products={products} />
                </div>
              </div>
            </li>
          );
        })}
      </ul>
    </div>
  );
}

const PRODUCT_COLUMNS =
  'grid grid-cols-[minmax(0,1fr)_auto_7.5rem] gap-x-4 px-4 py-2 @xl:grid-cols-[minmax(0,2fr)_minmax(0,1fr)_minmax(0,1fr)_7rem]';

function Products({ products }: Pick<CategorySales, 'products'>) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  return (
    <Fragment>
      <div className={cn(PRODUCT_COLUMNS, 'font-medium text-muted-foreground text-xs')}>
        <span>{translator('Global.item')}</span>
        <span className="text-right">{translator('Global.quantity')}</span>
        <span className="text-right">{translator('Sales.revenue')}</span>
      </div>
      {products.map(({ id, name, quantity, soldByWeight, revenue }) => (
        <div key={id} className={cn(PRODUCT_COLUMNS, 'border-t text-muted-foreground')}>
          <span className="break-words">{name}</span>
          <span className="text-right">{formatQuantityOrWeight(quantity, soldByWeight)}</span>
          <span className="text-right text-success">{formatAmount(revenue)}</span>
        </div>
      ))}
    </Fragment>
  );
}
