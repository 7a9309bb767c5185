/*
 * Lists the inventory losses of a period, with figures above the table that add them up. The small
 * helpers at the top word a loss's unit, quantity and origin once, for both the table and the
 * narrow entry. The records come from the catalog's service, not from the audit history, so their
 * fields differ from those of the other logs. The figures get the very entries that the table
 * shows, so the two can't drift apart.
 */
import { getLossValue, type InventoryLoss } from '../../catalog/losses/inventory-loss';
import { inventoryLossesService } from '../../catalog/losses/inventory-losses-service';
import { queryKeys } from '../../data/query-keys';
import { AuditLog } from './audit-log';
import type { LogPeriod } from './log-period';
import { LossFigures } from './loss-figures';
import { useLogCells } from './use-log-cells';

const source = {
  key: queryKeys.inventoryLosses,
  read: inventoryLossesService.getInventoryLosses,
};

/** What broke, spoiled or went back, and what that cost. */
export function InventoryLossesLog(period: LogPeriod) {
  const { translator, formatAmount, formatDateTime, time, orUnknown } = useLogCells();
  // Only the counted unit has a translated short form; the others, such as kg, are shown by their
  // own code, so 2 of them read 2 kg.
  const unitLabel = ({ unit }: InventoryLoss) =>
    unit === 'unit' ? translator('Losses.unitShort') : unit;
  const quantityOf = (loss: InventoryLoss) => `${loss.quantity} ${unitLabel(loss)}`;
  // A loss from a tab names its customer, or says unknown. Any other source is labelled as the
  // catalog, so a new kind of source needs its own case here.
  const sourceOf = (loss: InventoryLoss) =>
    loss.source === 'tab'
      ? `${translator('Logs.tab')}: ${orUnknown(loss.tabCustomerName)}`
      : translator('Losses.sourceCatalog');
  return (
    <AuditLog
      {...period}
      source={source}
      tableFrom={960}
      narrow={(loss) => ({
        title: `${quantityOf(loss)} · ${loss.itemName}`,
        amount: formatAmount(getLossValue(loss)),
        facts: [
          loss.note,
          sourceOf(loss),
          orUnknown(loss.reportedByName),
          formatDateTime(new Date(loss.reportedAt)),
        ],
      })}
      renderSummary={(losses) => <LossFigures losses={losses} />}
      columns={[
        {
          id: 'reportedAt',
          header: translator('Global.date'),
          // The moment is turned into a Date first, here and in the narrow entry, unlike in the
          // logs whose records already hold one.
          cell: ({ reportedAt }) => time(new Date(reportedAt)),
        },
        {
          id: 'type',
          header: translator('Losses.type'),
          cell: ({ itemType }) =>
            translator(itemType === 'product' ? 'Global.product' : 'Losses.ingredient'),
        },
        { id: 'item', header: translator('Losses.item'), cell: ({ itemName }) => itemName },
        {
          id: 'quantity',
          header: translator('Global.quantity'),
          align: 'right',
          cell: quantityOf,
        },
        {
          id: 'loss',
          header: translator('Losses.loss'),
          align: 'right',
          // The value is worked out from the loss by the same function as in the narrow entry, so
          // both layouts show one amount.
          cell: (loss) => formatAmount(getLossValue(loss)),
        },
        { id: 'source', header: translator('Losses.source'), cell: sourceOf },
        { id: 'note', header: translator('Global.notes'), cell: ({ note }) => note || '-' },
        {
          id: 'reportedBy',
          header: translator('Losses.reportedBy'),
          cell: ({ reportedByName }) => orUnknown(reportedByName),
        },
      ]}
    />
  );
}
