import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import type { Organization } from '../../session/organization';
import type { DispatchPrintTab } from '../../tabs/dispatch/dispatch-print';
import type { Tab, TabItem } from '../../tabs/tab';
import { type FloorTable, getTableDisplayName, type Room } from '../../tabs/tables/floor-table';
import {
  buildDispatchCopyTemplate,
  buildDispatchTemplate,
  type DispatchPrintData,
  type DispatchVariant,
} from '../documents/dispatch-ticket';
import { type Paper, toPaper } from '../printers/print-to-duty';
import {
  getDispatchCopyTargets,
  getPaperWidthForDuty,
  getPrintersHere,
} from '../printers/printers-here';

/** The tickets of an order, or of a cancellation: for the kitchen, the bar, and the cashier's copies. */
export function ticketsOf(
  order: DispatchPrintTab,
  organization: Organization,
  variant: DispatchVariant,
): Paper[] {
  const data = describe(order, organization);
  const kitchen = order.items.filter(({ product }) => product.productCategory?.printInKitchen);
  const bar = order.items.filter(({ product }) => product.productCategory?.printInBar);

  const ticketsFor = (duty: 'kitchen' | 'bar', station: 'cocina' | 'bar', items: TabItem[]) => {
    const printers = items.length > 0 ? getPrintersHere(duty) : [];
    if (printers.length === 0) return [];
    const width = getPaperWidthForDuty(duty);
    const ticket = buildDispatchTemplate(data, items, station, variant, width);
    return printers.map((printer) => toPaper(ticket, duty, printer));
  };

  const targets = kitchen.length + bar.length > 0 ? getDispatchCopyTargets() : [];
  const width = getPaperWidthForDuty('cashier');
  const copies = targets.map((printer) => ({
    ...toPaper(
      buildDispatchCopyTemplate(data, { kitchen, bar }, variant, width),
      'cashier',
      printer,
    ),
    // Nobody pays yet.
    openCashDrawer: false,
  }));
  return [...ticketsFor('kitchen', 'cocina', kitchen), ...ticketsFor('bar', 'bar', bar), ...copies];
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
