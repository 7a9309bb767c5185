/*
 * Offers the given tabs by customer name and reports the id of the chosen one. It holds no state:
 * the parent owns the value and decides which tabs can be chosen.
 */
import { useTranslator } from '../../i18n/language-context';
import type { Tab } from '../../tabs/tab';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '../../ui/select';

type DestinationTabSelectProps = {
  id: string;
  tabs: Tab[];
  value: string;
  onValueChange: (tabId: string) => void;
};

/** Where lines go to. */
export function DestinationTabSelect({
  id,
  tabs,
  value,
  onValueChange,
}: DestinationTabSelectProps) {
  // One text serves as the accessible name of the trigger and as the placeholder.
  const label = useTranslator()('Tabs.selectDestinationTab');
  return (
    <Select value={value} onValueChange={onValueChange}>
      <SelectTrigger id={id} aria-label={label}>
        <SelectValue placeholder={label} />
      </SelectTrigger>
      <SelectContent>
        {tabs.map((tab) => (
          <SelectItem key={tab.id} value={tab.id}>
            {tab.customerName}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  );
}
