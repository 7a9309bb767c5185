/*
 * Shows one product as a card with its badges, stock and price. The net price is there for every
 * product; where the final price is shown too, that one takes over the emphasis. The label of the
 * final price is a component of its own, shared by the cards as a single element.
 */
import { Pin } from 'lucide-react';
import { memo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Status } from '../../ui/status';
import { useChargeRates } from '../amounts/use-charge-rates';
import type { MenuAction } from '../articles/action-menu';
import { AmountRow, ArticleCard } from '../articles/article-card';
import { StockBadge } from '../articles/stock-badge';
import type { Product } from './product';

type ProductCardProps = {
  product: Product;
  hasActivePromotion: boolean;
  getActions: (product: Product) => MenuAction[];
};

/**
 * `memo` compares props by reference, so it spares a card only if the list passes the same
 * `product` and the same `getActions` as before.
 */
export const ProductCard = memo(function ProductCard({
  product,
  hasActivePromotion,
  getActions,
}: ProductCardProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { showIvaPrice, getPriceWithIva } = useChargeRates();
  // Only an explicit false dims the card; a product without the field counts as enabled.
  const isDisabled = product.isEnabled === false;
  // The leading space belongs to the suffix, which is simply appended to the formatted amount and
  // is empty for products sold by the unit.
  const perKg = product.isSoldByWeight ? ` ${translator('Products.pricePerKgBadge')}` : '';

  return (
    <ArticleCard
      article={product}
      isDimmed={isDisabled}
      getActions={() => getActions(product)}
      mark={
        product.isPinned && (
          <Pin
            role="img"
            aria-label={translator('Products.pinned')}
            className="mr-1.5 mb-0.5 inline size-4 fill-current text-muted-foreground"
          />
        )
      }
      badges={
        <>
          <Status>{product.category}</Status>
          {hasActivePromotion && (
            <Status tone="info">{translator('Promotions.bundleBadge')}</Status>
          )}
          {isDisabled && <Status tone="destructive">{translator('Products.disabled')}</Status>}
          <StockBadge article={product} unit={product.isSoldByWeight ? ' kg' : ''} />
        </>
      }
    >
      <AmountRow
        label={translator(product.isSoldByWeight ? 'Products.pricePerKg' : 'Global.price')}
        isStrong={!showIvaPrice}
      >
        {formatAmount(product.price) + perKg}
      </AmountRow>
      {showIvaPrice && (
        <AmountRow label={FINAL_PRICE} isStrong>
          {formatAmount(getPriceWithIva(product.price))}
        </AmountRow>
      )}
    </ArticleCard>
  );
});

/** Its rates are the same on every card: the form shows them, here they are only read out. */
function FinalPriceLabel() {
  const translator = useTranslator();
  const { chargeRates, includesService } = useChargeRates();
  const label = includesService
    ? translator('Global.priceWithCharges', {
        iva: String(chargeRates.ivaRate),
        service: String(chargeRates.serviceChargeRate),
      })
    : `${translator('Global.priceWithIva')} (${chargeRates.ivaRate}%)`;
  // The label is cut before its first opening bracket: "Final (13%)" gives 5, so "Final" is
  // visible and " (13%)" is left to screen readers. Both translations need their rates in such a
  // bracket.
  const rates = label.indexOf(' (');
  return (
    <>
      {label.slice(0, rates)}
      <span className="sr-only">{label.slice(rates)}</span>
    </>
  );
}

/** Made once, as all cards say the same. */
const FINAL_PRICE = <FinalPriceLabel />;
