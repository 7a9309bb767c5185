import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import type { Organization } from '../../session/organization';
import type { DispatchPrintTab } from '../../tabs/dispatch/dispatch-print';
import type { Tab } from '../../tabs/tab';
import { type FloorTable, getTableDisplayName, type Room } from '../../tabs/tables/floor-table';
import {
  buildDispatchCopyTemplate,
  buildDispatchTemplate,
  type DispatchPrintData,
  type DispatchVariant,
} from '../documents/dispatch-ticket';
import { printOnPrinter } from '../printers/print-on-printer';
import { printToDuty } from '../printers/print-to-duty';
import {
  getDispatchCopyTargets,
  getPaperWidthForDuty,
  hasPrinterForDuty,
} from '../printers/printers-here';

/**
 * Prints an order, or a cancellation, in the kitchen and at the bar, with a copy for the cashier.
 * A printer that fails keeps no other from printing; its failure is thrown at the end.
 */
export async function printDispatch(
  order: DispatchPrintTab,
  organization: Organization,
  variant: DispatchVariant,
) {
  const data = describe(order, organization);
  const kitchen = order.items.filter(({ product }) => product.productCategory?.printInKitchen);
  const bar = order.items.filter(({ product }) => product.productCategory?.printInBar);

  const tickets = [
    { duty: 'kitchen', station: 'cocina', items: kitchen } as const,
    { duty: 'bar', station: 'bar', items: bar } as const,
  ].filter(({ duty, items }) => items.length > 0 && hasPrinterForDuty(duty));
  const jobs = tickets.map(({ duty, station, items }) => () => {
    const width = getPaperWidthForDuty(duty);
    return printToDuty(buildDispatchTemplate(data, items, station, variant, width), duty);
  });

  const targets = kitchen.length + bar.length > 0 ? getDispatchCopyTargets() : [];
  if (targets.length > 0) {
    const width = getPaperWidthForDuty('cashier');
    const copy = buildDispatchCopyTemplate(data, { kitchen, bar }, variant, width);
    jobs.push(async () => {
      const sent = targets.map(({ backend, printerId }) =>
        // Nobody pays yet.
        printOnPrinter(backend, copy, printerId, { openCashDrawer: false }),
      );
      return (await Promise.all(sent)).includes(true);
    });
  }

  // One after the other: a single printer may have all duties, and takes one connection at a time.
  const failures: unknown[] = [];
  for (const print of jobs) await print().catch((error: unknown) => failures.push(error));
  if (failures.length > 0) throw failures[0];
}

function describe(order: DispatchPrintTab, organization: Organization): DispatchPrintData {
  const cached = <T>(key: readonly unknown[]) => queryClient.getQueryData<T[]>(key) ?? [];
  const table = cached<FloorTable>(queryKeys.tablesLayout(organization.id)).find(
    ({ id }) => id === order.tableId,
  );
  const rooms = cached<Room>(queryKeys.rooms(organization.id)).filter(({ isActive }) => isActive);
  const room = rooms.length > 1 ? rooms.find(({ id }) => id === table?.roomId) : undefined;
  const tab = cached<Tab>(queryKeys.tabs(organization.id)).find(({ id }) => id === order.id);
  return {
    organizationName: organization.name,
    tabId: order.id,
    customerName: order.customerName,
    createdAt: order.createdAt,
    serverName: order.serverName,
    tableName: table && getTableDisplayName(table),
    roomName: room?.name.trim(),
    // A tab that the backend has not confirmed yet is known to the register alone.
    isTakeaway: order.isTakeaway ?? tab?.isTakeaway ?? false,
    showCategories: organization.settings.showDispatchCategories === true,
  };
}
