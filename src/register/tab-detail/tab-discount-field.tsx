/*
 * Lets somebody type a discount for the whole tab and shows the one in force below it. The typed
 * text lives in the workspace store, where applyDiscount picks it up, checks it against the limit
 * of the role and writes it.
 */
import { useTranslator } from '../../i18n/language-context';
import type { Tab } from '../../tabs/tab';
import { Badge } from '../../ui/badge';
import { useTabSettings } from '../tab-actions/use-tab-settings';
import { DiscountField } from '../workspace/discount-field';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** A percentage off the whole tab. */
export function TabDiscountField({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const { applyDiscount } = useTabSettings();
  // Must stay the store's text: applyDiscount takes no text as an argument but reads discountInput
  // itself. It empties it on success, while a refused discount stays in the field.
  const text = useTabsUIStore((state) => state.discountInput);
  const setText = useTabsUIStore((state) => state.setDiscountInput);
  return (
    <div className="grid content-start gap-2">
      <DiscountField
        id="discount"
        label={translator('Global.discount')}
        keptDiscount={tab.discount}
        text={text}
        onTextChange={setText}
        onApply={() => applyDiscount(tab, tab.discount)}
      />
      {tab.discount > 0 && (
        <Badge variant="secondary" className="justify-self-start">
          {tab.discount}% {translator('Tabs.discountApplied')}
        </Badge>
      )}
    </div>
  );
}
