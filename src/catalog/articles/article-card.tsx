/*
 * Lays out a card with a name, a menu of actions, badges, rows of amounts and a footer of details.
 * The caller decides what the badges and amounts are and passes them in ready, usually with
 * `AmountRow` for the latter; the card holds no state.
 */
import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { cn } from '../../ui/cn';
import { ActionMenu, type MenuAction } from './action-menu';
import type { Article } from './article';
import { SkuLine } from './sku-line';

type ArticleCardProps = {
  /**
   * Only its name, SKU, provider and notes are read here; anything else, such as the stock, has to
   * come in through `badges` or `children`.
   */
  article: Article;
  /** Before the name. */
  mark?: ReactNode;
  badges: ReactNode;
  /**
   * Fades the name and what is below, each by itself. On the whole card it would fade the menu
   * too, since opacity covers all that is inside an element.
   */
  isDimmed?: boolean;
  /**
   * `ActionMenu` calls it on each render to see whether there are any, and again for the open
   * menu, so it has to be cheap and change nothing.
   */
  getActions: () => MenuAction[];
  /** The amounts. */
  children: ReactNode;
};

/**
 * A product or an ingredient among others. Plain blocks, each laid out and painted by itself: a search
 * changes many cards with each letter.
 */
export function ArticleCard({
  article: { name, sku, provider, notes },
  mark,
  badges,
  isDimmed = false,
  getActions,
  children,
}: ArticleCardProps) {
  const translator = useTranslator();
  // Containment also clips: what is drawn past the edge of the card is cut off, so anything that
  // floats over it has to be rendered outside.
  return (
    <article className="min-w-0 space-y-1.5 rounded-lg contain-content border bg-card p-3 text-card-foreground">
      <div className="flex items-start gap-2">
        <h2
          className={cn(
            'min-w-0 flex-1 break-words pt-0.5 font-semibold leading-6 md:text-sm md:leading-6',
            isDimmed && 'opacity-60',
          )}
        >
          {mark}
          {name}
        </h2>
        <ActionMenu name={name} getActions={getActions} />
      </div>
      <div className={cn('space-y-1.5', isDimmed && 'opacity-60')}>
        <div className="flex flex-wrap gap-1.5">{badges}</div>
        <dl className="space-y-0.5">{children}</dl>
        {(sku || provider || notes) && (
          <div className="space-y-0.5 border-t pt-1 text-muted-foreground text-xs leading-5">
            {(sku || provider) && (
              <div className="flex flex-wrap gap-x-3">
                <SkuLine sku={sku} />
                {provider && (
                  <p className="truncate" title={provider.name}>
                    {translator('Global.provider')}: {provider.name}
                  </p>
                )}
              </div>
            )}
            {notes && (
              <p className="line-clamp-2 break-words">
                {translator('Global.notes')}: {notes}
              </p>
            )}
          </div>
        )}
      </div>
    </article>
  );
}

/**
 * A row belongs in a `dl`, such as the one around the card's `children`: it gives a `dt` and a
 * `dd`, grouped by a `div`.
 */
type AmountRowProps = { label: ReactNode; isStrong?: boolean; children: ReactNode };

/** One amount of a card. */
export const AmountRow = ({ label, isStrong, children }: AmountRowProps) => (
  <div className="flex items-baseline justify-between gap-2">
    <dt className="min-w-0 text-muted-foreground text-xs">{label}</dt>
    <dd className={cn('whitespace-nowrap', isStrong ? 'font-semibold' : 'text-sm')}>{children}</dd>
  </div>
);
