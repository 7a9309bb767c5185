import { useTranslator } from '../../i18n/language-context';
import type { Tab } from '../../pos/tab';
import { usePermissions } from '../../session/use-permissions';
import { Button } from '../../ui/button';
import { Input } from '../../ui/input';
import { Label } from '../../ui/label';
import { useTabSettings } from '../tab-actions/use-tab-settings';
import { parseDiscount, validateDiscountForRole } from '../workspace/discount-limits';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** A percentage off the whole tab, within what whoever operates may give. */
export function TabDiscountField({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const { currentRole, permissionOverrides } = usePermissions();
  const { applyDiscount } = useTabSettings();
  const text = useTabsUIStore((state) => state.discountInput);
  const setText = useTabsUIStore((state) => state.setDiscountInput);

  const { validation } = validateDiscountForRole(
    parseDiscount(text),
    currentRole,
    tab.discount,
    permissionOverrides,
  );
  const apply = () => applyDiscount(tab, tab.discount);

  return (
    <div className="grid content-start gap-1.5">
      <Label htmlFor="discount">{translator('Global.discount')} (%)</Label>
      <div className="flex gap-2">
        <Input
          id="discount"
          type="number"
          placeholder={String(tab.discount || 0)}
          min={0}
          className="w-24"
          aria-invalid={!validation.isValid || undefined}
          aria-describedby="discount-limit"
          value={text}
          onChange={(event) => setText(event.target.value)}
          onKeyDown={(event) => event.key === 'Enter' && apply()}
        />
        <Button variant="outline" disabled={!validation.isValid} onClick={apply}>
          {translator('Global.apply')}
        </Button>
      </div>
      {!validation.isValid && (
        <p id="discount-limit" className="text-destructive text-xs">
          {translator('Tabs.maxDiscountAllowed')} {validation.maxAllowed}%
        </p>
      )}
    </div>
  );
}
