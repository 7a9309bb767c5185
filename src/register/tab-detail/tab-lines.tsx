import { useTranslator } from '../../i18n/language-context';
import type { Tab } from '../../pos/tab';
import { getLineTotal } from '../../pos/tab-totals';
import { useCurrency } from '../../session/use-organization';

export function TabLines({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  if (tab.items.length === 0) {
    return (
      <p className="grid grow place-items-center p-8 text-center text-muted-foreground">
        {translator('Tabs.noItemsInTab')}
      </p>
    );
  }
  return (
    <ul className="min-h-0 grow overflow-y-auto overscroll-contain px-2">
      {tab.items.map((item) => (
        <li key={item.id} className="flex justify-between gap-4 border-b px-2 py-3 last:border-0">
          <span>
            {item.quantity} × {item.product.name}
          </span>
          <span>{formatAmount(getLineTotal(item))}</span>
        </li>
      ))}
    </ul>
  );
}
