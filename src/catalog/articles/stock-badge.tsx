import { Status } from '../../ui/status';
import { type Article, isLowOnStock, isOutOfStock, isTracked } from './article';

/** How much is left, and whether that is little. Nothing where the stock is not counted, or not yet. */
export function StockBadge({ article, unit = '' }: { article: Article; unit?: string }) {
  if (!isTracked(article) || article.isNeverCounted) return null;
  const [mark, tone] = isOutOfStock(article)
    ? (['❌', 'destructive'] as const)
    : isLowOnStock(article)
      ? (['⚠️', 'warning'] as const)
      : (['📦', 'neutral'] as const);
  return (
    <Status tone={tone}>
      {mark} {article.stock}
      {unit}
    </Status>
  );
}
