import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { usePermissions } from '../../session/use-permissions';
import type { Tab } from '../../tabs/tab';
import { useTabSettings } from '../tab-actions/use-tab-settings';
import {
  clampDiscount,
  parseDiscount,
  toDiscountRole,
  validateDiscountForRole,
} from '../workspace/discount-limits';
import { isQuickSaleTab } from '../workspace/tab-names';

/**
 * A quick sale gets its discount while it is paid, every other tab before. What is typed counts at
 * once, and is written to the tab when it is finished.
 */
export function useQuickSaleDiscount(tab: Tab) {
  const translator = useTranslator();
  const { currentRole, permissionOverrides } = usePermissions();
  const { setTabDiscount } = useTabSettings();
  const [text, setText] = useState(tab.discount ? String(tab.discount) : '');
  const [isOn, setIsOn] = useState(tab.discount > 0);

  const isOffered = isQuickSaleTab(tab, translator('Tabs.quickSale'));
  const typed = clampDiscount(parseDiscount(text));
  const { validation } = validateDiscountForRole(
    typed,
    toDiscountRole(currentRole),
    tab.discount,
    permissionOverrides,
  );
  const isValid = !isOn || validation.isValid;
  const chosen = isOn ? typed : 0;

  return {
    isOffered,
    isOn,
    text,
    setText,
    isValid,
    maxAllowed: validation.maxAllowed,
    /** What the bill is reckoned with, in percent. */
    percent: isOffered && isValid ? chosen : tab.discount,
    turn: (on: boolean) => {
      setIsOn(on);
      setText(on && tab.discount ? String(tab.discount) : '');
      if (!on) setTabDiscount(tab, 0);
    },
    /** False when it is over the limit. */
    save: () => !isOffered || (isValid && setTabDiscount(tab, chosen)),
  };
}

export type QuickSaleDiscount = ReturnType<typeof useQuickSaleDiscount>;
