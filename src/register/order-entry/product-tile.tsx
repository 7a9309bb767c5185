import { Pin } from 'lucide-react';
import { memo } from 'react';
import type { Product } from '../../catalog/products/product';
import { useTranslator } from '../../i18n/language-context';
import { afterPaint } from '../../platform/after-paint';
import { Badge } from '../../ui/badge';
import { PriceLabel } from './price-label';

/** What the register asks before it stages a product. */
export type ProductKind = 'bundle' | 'configuration' | undefined;

type ProductTileProps = {
  product: Product;
  kind: ProductKind;
  onPick: (product: Product) => void;
};

export const ProductTile = memo(({ product, kind, onPick }: ProductTileProps) => {
  const translator = useTranslator();
  return (
    <button
      type="button"
      id={tileId(product.id)}
      onClick={() => onPick(product)}
      className="relative flex h-full min-h-20 w-full select-none flex-col justify-between gap-1 rounded-lg border bg-card px-3 py-2.5 text-left hover:border-input active:bg-accent"
    >
      <span className="line-clamp-3 font-medium text-base leading-tight">
        {/* Right inside a box with a limit of lines, Safari lets nothing float. */}
        <span className="block">
          {kind && (
            <Badge variant="secondary" className="float-right ml-1">
              {translator(
                kind === 'bundle' ? 'Promotions.bundleBadge' : 'Configurations.bundleBadge',
              )}
            </Badge>
          )}
          {product.isPinned && (
            <Pin className="mr-1 inline size-3.5 -translate-y-px fill-current text-primary" />
          )}
          {product.name}
        </span>
      </span>
      <PriceLabel
        isStacked
        className="font-semibold text-base leading-tight"
        price={product.price}
        per={product.isSoldByWeight ? ` ${translator('Products.pricePerKgBadge')}` : undefined}
      />
      <span className="pointer-events-none absolute inset-0 rounded-lg bg-success opacity-0" />
    </button>
  );
});

const tileId = (productId: string) => `product-${productId}`;

/**
 * Shows on its tile that a product was staged, once its line is there: a veil costs the next tap
 * nothing, but to begin one makes the browser part the whole screen into layers anew.
 */
export const flashTile = (productId: string) =>
  afterPaint(() =>
    document
      .getElementById(tileId(productId))
      ?.lastElementChild?.animate({ opacity: [0.35, 0] }, { duration: 300, easing: 'ease-out' }),
  );
