/*
 * Takes a typed percentage for a single order line and passes the parsed number to the line's own
 * discount action. The typed text is local state, while the badge reads the discount from the item
 * in the props, so it changes only when a new item arrives.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { TabItem } from '../../tabs/tab';
import { Badge } from '../../ui/badge';
import { DiscountField } from '../workspace/discount-field';
import { parseDiscount } from '../workspace/discount-limits';
import { useTabLineActions } from './use-tab-line-actions';

/** A percentage off one line, in place of the tab's. */
export function LineDiscountField({ tabId, item }: { tabId: string; item: TabItem }) {
  const translator = useTranslator();
  const { applyDiscount } = useTabLineActions(tabId, item);
  const [text, setText] = useState('');
  return (
    <div className="grid content-start gap-2">
      <DiscountField
        id={`discount-${item.id}`}
        label={translator('Tabs.itemDiscount')}
        text={text}
        onTextChange={setText}
        onApply={() => {
          // The promise is not awaited, so the field empties within the same click, whatever the
          // call comes to.
          void applyDiscount(parseDiscount(text));
          setText('');
        }}
      />
      {item.discount > 0 && (
        <Badge variant="secondary" className="justify-self-start">
          -{item.discount}%
        </Badge>
      )}
    </div>
  );
}
