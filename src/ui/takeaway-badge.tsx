import { ShoppingBag } from 'lucide-react';
import { useTranslator } from '../i18n/language-context';
import { Badge } from './badge';
import { cn } from './cn';

/** On everything that leaves the house. */
export function TakeawayBadge({ className }: { className?: string }) {
  const translator = useTranslator();
  return (
    <Badge className={cn('w-fit shrink-0', className)}>
      <ShoppingBag aria-hidden className="size-[1em]" />
      {translator('Tabs.takeaway')}
    </Badge>
  );
}
