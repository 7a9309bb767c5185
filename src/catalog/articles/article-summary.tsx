import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { Article } from './article';
import { InventoryStockStats } from './inventory-stock-stats';

type ArticleSummaryProps = {
  articles: readonly Article[];
  /** What the filter found, once there is one: "3 products". */
  found?: string;
  children?: ReactNode;
};

/** Between the filters and the cards. */
export function ArticleSummary({ articles, found, children }: ArticleSummaryProps) {
  const translator = useTranslator();
  return (
    <div className="flex flex-wrap items-center justify-between gap-x-4 gap-y-2 text-sm">
      <div className="flex flex-wrap gap-x-4 gap-y-1">
        <InventoryStockStats items={articles} />
        {found && (
          <output className="text-muted-foreground">
            {translator('Global.found')} {found}
          </output>
        )}
      </div>
      {children}
    </div>
  );
}
