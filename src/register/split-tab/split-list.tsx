import { useTranslator } from '../../i18n/language-context';
import { useTabsQuery } from '../../outbox/open-tabs';
import type { Tab } from '../../tabs/tab';
import { DialogDescription, DialogHeader, DialogTitle } from '../../ui/dialog';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { onEnter } from '../../ui/on-enter';
import { hasOpenTabWithCustomerName, LONGEST_TAB_NAME } from '../workspace/tab-names';
import { SplitFooter } from './split-footer';
import { SplitItemRow } from './split-item-row';
import { useSplitForm } from './use-split-form';

/** On a phone: one list, and a name that nobody else has. */
export function SplitList({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const { data: openTabs = [] } = useTabsQuery();
  const form = useSplitForm(tab, '');
  const isTaken = hasOpenTabWithCustomerName(form.name, openTabs);
  const canCreate = form.canCreate && !isTaken;
  return (
    <>
      <DialogHeader>
        <DialogTitle className="pr-10">
          {translator('Tabs.splitTab')} - {tab.customerName}
        </DialogTitle>
        <DialogDescription>{translator('Tabs.selectItemsToMove')}</DialogDescription>
      </DialogHeader>
      <Field id="newCustomerName" label={translator('Tabs.newCustomerName')}>
        <Input
          id="newCustomerName"
          maxLength={LONGEST_TAB_NAME}
          autoComplete="off"
          placeholder={translator('Global.enterCustomerName')}
          aria-invalid={isTaken || undefined}
          value={form.name}
          onChange={(event) => form.setName(event.target.value)}
          onKeyDown={onEnter(() => canCreate && form.create())}
        />
        {isTaken && <p className="text-destructive text-sm">{translator('Tabs.tabNameExists')}</p>}
      </Field>
      <ul className="min-h-0 grow overflow-y-auto overscroll-contain">
        {form.lines.map((line) => (
          <SplitItemRow key={line.item.id} line={line} onMove={form.setMoving} />
        ))}
      </ul>
      <SplitFooter form={form} canCreate={canCreate} />
    </>
  );
}
