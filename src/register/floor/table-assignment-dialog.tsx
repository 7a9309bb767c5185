/*
 * Lets someone tick the tabs that belong at one table and saves the ticked set as a whole. The
 * ticks live in local state that starts from the tabs already naming this table, and nothing is
 * written until the form is submitted. Saving closes the dialogs first and then hands the list to
 * `assignTabsToTable` through the floor's write helper. The second button leaves the ticks unsaved
 * and starts a new tab at the table instead.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useTabsQuery } from '../../outbox/open-tabs';
import {
  type FloorTable,
  getTableDisplayName,
  getTableShortName,
} from '../../tabs/tables/floor-table';
import { Badge } from '../../ui/badge';
import { Button } from '../../ui/button';
import { Checkbox } from '../../ui/checkbox';
import { cn } from '../../ui/cn';
import { FormDialog } from '../../ui/form-dialog';
import { useTabCreation } from '../tab-actions/use-tab-creation';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { assignTabsToTable } from './table-writes';
import { useFloorWrite } from './use-floor-write';

type TableAssignmentDialogProps = { table: FloorTable; onClose: () => void };

/** Says which tabs sit at a table: those that are ticked, and no others. */
export function TableAssignmentDialog({ table, onClose }: TableAssignmentDialogProps) {
  const translator = useTranslator();
  const write = useFloorWrite();
  const { createTabAtTable } = useTabCreation();
  const { data: allTabs = [] } = useTabsQuery();
  // Credit tabs are left out, as they are in `getTableOccupancy`, so a tab that is paid another
  // day cannot be seated here.
  const openTabs = allTabs.filter(({ isCredit }) => !isCredit);
  // The initializer runs on the first render only, so later changes to the tabs query do not
  // overwrite what the user has ticked.
  const [tickedIds, setTickedIds] = useState(() =>
    openTabs.filter(({ tableId }) => tableId === table.id).map(({ id }) => id),
  );
  const toggle = (tabId: string) =>
    setTickedIds((ids) =>
      ids.includes(tabId) ? ids.filter((id) => id !== tabId) : [...ids, tabId],
    );
  // Both dialogs close before the write starts, so neither waits for the backend; the second call
  // also hides the tab shown over the floor plan.
  const save = () => {
    onClose();
    useTabsUIStore.getState().setIsTableModalOpen(false);
    // This sends the full list, not the difference. If Ana sat here and only Luis is ticked,
    // `['luis']` goes out and Ana leaves; an empty list frees the table.
    write('assigning tabs to table', (org) => assignTabsToTable(org, table.id, tickedIds));
  };

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={`${translator('TablesView.table')} ${getTableShortName(table)}`}
      description={translator('Tabs.assignAnyOpenTabToTable')}
      onSubmit={save}
      footer={
        <>
          <Button
            type="button"
            variant="outline"
            onClick={() => {
              onClose();
              createTabAtTable(table.id, getTableDisplayName(table));
            }}
          >
            {translator('Tabs.createTabForTable')}
          </Button>
          <Button type="submit">{translator('Tabs.saveAssignments')}</Button>
        </>
      }
    >
      <ul>
        {openTabs.map(({ id, customerName, tableId }) => {
          // A tab at another table is listed but cannot be ticked, so saving here takes no guest
          // from there. A `tableId` of null means seated nowhere, which leaves the box enabled.
          const isElsewhere = tableId !== null && tableId !== table.id;
          return (
            <li key={id} className="border-b last:border-0">
              <label
                htmlFor={id}
                className={cn('flex min-h-12 items-center gap-3', isElsewhere && 'opacity-60')}
              >
                <Checkbox
                  id={id}
                  checked={tickedIds.includes(id)}
                  disabled={isElsewhere}
                  onCheckedChange={() => toggle(id)}
                />
                <span className="min-w-0 grow truncate">{customerName}</span>
                {isElsewhere && (
                  <Badge variant="outline">{translator('Tabs.assignedToAnotherTable')}</Badge>
                )}
              </label>
            </li>
          );
        })}
      </ul>
    </FormDialog>
  );
}
