/*
 * Stands in for a list without tabs, with a title and, unless the credit tabs are being looked at,
 * a hint on how to open one.
 */
import { Receipt } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { StateMessage } from '../../ui/state-message';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

export function NoOpenTabs() {
  const translator = useTranslator();
  const isCredit = useTabsUIStore((state) => state.categoryTabsMode === 'credit');
  return (
    <StateMessage
      icon={<Receipt />}
      title={translator('Tabs.noOpenTabs')}
      // No new tab starts on credit.
      text={!isCredit && translator('Tabs.howToOpenTab')}
    />
  );
}
