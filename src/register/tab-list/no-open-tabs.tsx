import { Receipt } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

export function NoOpenTabs() {
  const translator = useTranslator();
  const isCredit = useTabsUIStore((state) => state.categoryTabsMode === 'credit');
  return (
    <div className="grid justify-items-center gap-2 px-6 py-16 text-center text-muted-foreground">
      <Receipt aria-hidden className="size-8 opacity-50" />
      <p className="font-medium text-foreground">{translator('Tabs.noOpenTabs')}</p>
      {/* No new tab starts on credit. */}
      {!isCredit && <p className="text-sm">{translator('Tabs.howToOpenTab')}</p>}
    </div>
  );
}
