/*
 * Builds the menu of one product from its own state and the situation of the user. Each entry is
 * written as a condition followed by the action, so one that doesn't apply becomes `false` and is
 * filtered out at the end. Choosing an entry either hands a task to `open` or, for pinning, calls
 * `pin` directly.
 */
import type { Translator } from '../../i18n/translate';
import type { MenuAction } from '../articles/action-menu';
import { isTracked } from '../articles/article';
import type { Product } from './product';

/** At most so many products lead the list. */
export const MAX_PINNED_PRODUCTS = 6;

/** Compared with the stored name, whatever the language of the screen calls it. */
const STOCKROOM = 'Stockroom';

/** What opens a dialog about one product. */
export type ProductTask =
  'view' | 'edit' | 'define' | 'add' | 'remove' | 'take' | 'lose' | 'delete';

type Situation = {
  translator: Translator;
  canManage: boolean;
  canPinMore: boolean;
  isBundle: boolean;
  isOffline: boolean;
  open: (task: ProductTask) => void;
  pin: (isPinned: boolean) => void;
};

/** What somebody may do with a product, in the order of its menu. */
export function productActions(product: Product, situation: Situation): MenuAction[] {
  const { translator, canManage, canPinMore, isBundle, isOffline, open, pin } = situation;
  const isCounted = isTracked(product);
  const hasStock = product.stock > 0;
  // Order matters here, as the menu keeps it. A counted product with a stock of 0 can be added to,
  // but offers neither removal nor a loss; one that isn't counted can still report a loss,
  // whatever its stock says.
  const actions: (MenuAction | false)[] = [
    { label: translator('Global.view'), onSelect: () => open('view') },
    canManage && { label: translator('Global.edit'), onSelect: () => open('edit') },
    canManage &&
      isCounted && { label: translator('Products.addStock'), onSelect: () => open('add') },
    canManage &&
      isCounted &&
      hasStock && { label: translator('Products.removeStock'), onSelect: () => open('remove') },
    canManage &&
      isBundle && {
        label: translator('Promotions.editPromotion'),
        onSelect: () => open('define'),
      },
    canManage &&
      (product.isPinned || canPinMore) && {
        label: translator(product.isPinned ? 'Products.unpinProduct' : 'Products.pinProduct'),
        // A pinned product keeps this entry even when no more may be pinned, or it could never be
        // unpinned at the limit.
        onSelect: () => pin(!product.isPinned),
      },
    canManage &&
      product.category === STOCKROOM &&
      hasStock && { label: translator('Products.takeFromStockroom'), onSelect: () => open('take') },
    !isBundle &&
      (!isCounted || hasStock) && {
        label: translator('Losses.reportLoss'),
        disabled: isOffline,
        // Offline the entry stays visible but disabled, unlike those left out for lack of rights.
        onSelect: () => open('lose'),
      },
    canManage && {
      label: translator('Global.delete'),
      isDestructive: true,
      onSelect: () => open('delete'),
    },
  ];
  return actions.filter((action) => action !== false);
}
