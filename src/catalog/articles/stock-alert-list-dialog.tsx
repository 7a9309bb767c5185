import { useTranslator } from '../../i18n/language-context';
import { Dialog, DialogContent, DialogHeader, DialogTitle } from '../../ui/dialog';
import type { Article } from './article';

type StockAlertListDialogProps = {
  title: string;
  /** A text colour class. */
  titleColor: string;
  items: readonly Article[];
  onClose: () => void;
};

/** What to order, and from whom. */
export function StockAlertListDialog({
  title,
  titleColor,
  items,
  onClose,
}: StockAlertListDialogProps) {
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent
        aria-describedby={undefined}
        className="flex max-h-[80dvh] flex-col overflow-hidden"
      >
        <DialogHeader>
          <DialogTitle className={titleColor}>{title}</DialogTitle>
        </DialogHeader>
        <ul className="-mx-2 min-h-0 divide-y overflow-y-auto px-2 text-sm">
          {items.map((item) => (
            <li key={item.id} className="flex items-baseline justify-between gap-4 py-2.5">
              <span className="min-w-0 break-words font-medium">{item.name}</span>
              <span className="text-right text-muted-foreground">
                <StockOrProvider item={item} />
              </span>
            </li>
          ))}
        </ul>
      </DialogContent>
    </Dialog>
  );
}

function StockOrProvider({ item }: { item: Article }) {
  const translator = useTranslator();
  if (item.stock === 0) return item.provider?.name ?? translator('Products.noProviderAssigned');
  const minimum = item.minimumStockLevel
    ? ` / ${translator('Global.minLevel')}: ${item.minimumStockLevel}`
    : '';
  return `${translator('Global.stock')}: ${item.stock}${minimum}`;
}
