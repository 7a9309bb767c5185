/*
 * Decides whether a product counts as out of stock and draws the warning icon that explains it in
 * a popover; the mark does not check the stock itself, so the caller must do that first.
 */
import { PackageX } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import type { Product } from '../../pos/product';
import { Button } from '../../ui/button';
import { Popover, PopoverContent, PopoverTrigger } from '../../ui/popover';

/**
 * Zero and negative stock both count, so a stock of -2 gives true and 1 gives false. With
 * avoidTracking set the result is false whatever the stock says.
 */
export const isOutOfStock = ({ stock, avoidTracking }: Product) => stock <= 0 && !avoidTracking;

/** Fingers cannot hover, so a tap explains it everywhere. */
export function OutOfStockMark() {
  const translator = useTranslator();
  const title = translator('Tabs.outOfStockTooltipTitle');
  return (
    <Popover>
      <PopoverTrigger asChild>
        <Button
          variant="ghost"
          size="icon"
          className="text-warning"
          aria-label={title}
          title={title}
        >
          <PackageX />
        </Button>
      </PopoverTrigger>
      <PopoverContent className="text-sm">
        <p className="font-medium">{title}</p>
        <p className="text-muted-foreground">{translator('Tabs.outOfStockTooltip')}</p>
      </PopoverContent>
    </Popover>
  );
}
