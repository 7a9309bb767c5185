import { itemQuantityOrWeight } from '../catalog/amounts/weights';
import { currentOperatorId } from '../data/operator-header';
import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import { tenantService } from '../data/tenant-service';
import { afterPaint } from '../platform/after-paint';
import { isExpiredSession, isNetworkError } from '../platform/failures';
import { recheckReachability } from '../platform/reachability';
import { inTurn } from '../platform/turns';
import { generateUuid } from '../platform/uuid';
import type { Order } from '../tabs/order-line';
import { LinesRefused } from '../tabs/tab-items-service';
import { correctLine } from './apply-write';
import { moveCachedStock } from './cached-stock';
import { discardedError, isWorthRetrying, nameRefusal, toWriteFailure } from './failures';
import { untilNextTry } from './next-try';
import { isHeldUp, untilFree } from './obstacles';
import { scheduleOpenTabRefresh } from './open-tab-refresh';
import { confirmWrite } from './open-tabs';
import {
  addPosOutboxEntry,
  changePosOutboxEntry,
  findPosOutboxEntry,
  forgetRecordedWrite,
  type PosOutboxEntry,
  removePosOutboxEntry,
  useOutbox,
} from './outbox';
import { type OfflineResult, senders } from './senders';
import { warnSessionKept } from './session-warning';
import { noteSending } from './tabs-being-sent';
import {
  type OfflineKind,
  type OfflineVariables,
  type OfflineWrite,
  posOutboxEntryId,
  queuesOf,
  tabsOf,
} from './writes';

const underWay = new Map<string, Promise<unknown>>();

/**
 * Stores a write on the device and sends it, after the earlier ones of its tab, for as long as it
 * takes. Its place in the queue is taken at once, before anything is awaited.
 */
export function sendWrite<Kind extends OfflineKind>(
  kind: Kind,
  variables: OfflineVariables[Kind],
): Promise<OfflineResult<Kind>> {
  const write = { kind, variables } as OfflineWrite;
  const slug = tenantService.getCurrentOrganizationSlug() ?? 'default';
  const entry = {
    ...write,
    id: posOutboxEntryId(write),
    slug,
    submittedAt: Date.now(),
    operatorId: currentOperatorId(),
  };
  const known = findPosOutboxEntry(entry.id);
  if (!known && write.kind === 'addItemsToTab') {
    afterPaint(() => takeCachedStock(write.variables));
  }
  return sendEntry(known ?? entry) as Promise<OfflineResult<Kind>>;
}

function takeCachedStock({ organizationId, items }: Order) {
  const taken = new Map<string, number>();
  for (const item of items) {
    taken.set(item.product.id, (taken.get(item.product.id) ?? 0) - itemQuantityOrWeight(item));
  }
  moveCachedStock(organizationId, taken);
}

export function sendEntry(entry: PosOutboxEntry): Promise<unknown> {
  const known = underWay.get(entry.id);
  if (known) return known;
  const stored = addPosOutboxEntry(entry);
  const sent = deliverInTurn(entry, stored).finally(() => {
    if (underWay.get(entry.id) === sent) underWay.delete(entry.id);
    refreshWhatChanged(entry);
  });
  underWay.set(entry.id, sent);
  return sent;
}

/** What has to wait for a person lets others of its tab go first: one of them may be the way out. */
async function deliverInTurn(entry: PosOutboxEntry, stored: Promise<void>): Promise<unknown> {
  const end = await inTurn(queuesOf(entry), async () => {
    await stored;
    if (isHeldUp(entry)) return undefined;
    // Also between two tries: the first may have been recorded, and only its answer lost.
    const endSending = noteSending(tabsOf(entry));
    return { result: await deliver(entry).finally(endSending) };
  });
  if (end) return end.result;
  await untilFree(entry);
  return deliverInTurn(entry, stored);
}

async function deliver(entry: PosOutboxEntry) {
  const send = senders[entry.kind] as (
    variables: unknown,
    operatorId?: string | null,
  ) => Promise<unknown>;
  for (let failures = 0; ; failures++) {
    if (!findPosOutboxEntry(entry.id)) throw discardedError();
    try {
      if (!isConnectedTo(entry.slug)) throw new Error(`${entry.slug} is not connected`);
      const result = await send(entry.variables, entry.operatorId);
      await settle(entry);
      return result;
    } catch (error) {
      // The backend of another organization cannot refuse it.
      if (isConnectedTo(entry.slug) && !offlineMutationRetry(error)) {
        throw await giveUp(entry, error);
      }
    }
    await untilNextTry(failures);
  }
}

/** Nothing that goes wrong from here on may look like a refusal of the backend. */
async function settle(entry: PosOutboxEntry) {
  try {
    confirmWrite(entry);
  } catch (error) {
    console.error('The open tabs are shown without what was just written', error);
  }
  await forgetRecordedWrite(entry);
}

/** Signing in connects the organization; until then its writes wait, as they do beside another one. */
const isConnectedTo = (slug: string) =>
  tenantService.isConnected() && tenantService.getCurrentOrganizationSlug() === slug;

/** Whether to try again; meanwhile finds out what is wrong with the connection or the sign-in. */
function offlineMutationRetry(error: unknown) {
  if (!isWorthRetrying(error)) return false;
  if (isExpiredSession(error)) void warnSessionKept();
  else if (isNetworkError(error)) recheckReachability();
  return true;
}

/** An order or a payment stays, for a person to decide; a refused move or change has done nothing. */
async function giveUp(entry: PosOutboxEntry, error: unknown) {
  const refusal = nameRefusal(entry.kind, error);
  // Whoever tries again as soon as the failure shows means another attempt, not this one.
  underWay.delete(entry.id);
  console.error(`The register could not write "${entry.id}":`, error);
  const failed = { failure: toWriteFailure(refusal), isRetried: false };
  if ('writeId' in entry.variables) await removePosOutboxEntry(entry.id);
  else if (entry.kind === 'addItemsToTab') {
    let refused = entry.variables;
    if (error instanceof LinesRefused) {
      const parts = partOrder(entry.variables, error.lineIds);
      confirmWrite({ ...entry, variables: parts.recorded });
      refused = parts.refused;
    }
    await keepRefusedOrder(entry.id, refused, failed);
  } else await changePosOutboxEntry(entry.id, failed);
  return refusal;
}

/** It was never recorded: what was corrected while it waited becomes part of it. */
async function keepRefusedOrder(
  id: string,
  order: Order,
  failed: Pick<PosOutboxEntry, 'failure' | 'isRetried'>,
) {
  const corrections = useOutbox
    .getState()
    .entries.filter((entry) => entry.kind === 'changeLineQuantity')
    .filter(({ variables }) => order.items.some((line) => line.id === variables.lineId));
  const items = corrections.reduce(
    (lines, { variables }) => correctLine(lines, variables),
    order.items,
  );
  if (items.length === 0) await removePosOutboxEntry(id);
  else await changePosOutboxEntry(id, { ...failed, variables: { ...order, items } });
  await Promise.all(corrections.map((correction) => removePosOutboxEntry(correction.id)));
}

/** The backend took only some of the lines: each part goes on as an order of its own. */
function partOrder(order: Order, refusedIds: string[]): Record<'recorded' | 'refused', Order> {
  const isRefused = ({ id }: { id: string }) => refusedIds.includes(id);
  const { items, dispatchReprint: ticket } = order;
  return {
    recorded: { ...order, items: items.filter((line) => !isRefused(line)) },
    refused: {
      ...order,
      items: items.filter(isRefused),
      dispatchReprint: ticket && { ...ticket, items: ticket.items.filter(isRefused) },
      remainderId: generateUuid(),
    },
  };
}

/** The backend may know better than the device what a write has come to. */
function refreshWhatChanged(entry: PosOutboxEntry) {
  const { organizationId } = entry.variables;
  for (const tabId of tabsOf(entry)) scheduleOpenTabRefresh(organizationId, tabId);
  const others = {
    createTab: [],
    updateTab: [
      queryKeys.tablesLayout(organizationId),
      queryKeys.discountApplicationHistoryAll(organizationId),
    ],
    addItemsToTab: [queryKeys.products(organizationId), queryKeys.externalOrders(organizationId)],
    changeLineQuantity: [
      queryKeys.products(organizationId),
      queryKeys.externalOrders(organizationId),
      queryKeys.tabItemDeletionHistoryAll(organizationId),
    ],
    moveItemsBetweenTabs: [],
    moveAllItemsAndCloseTab: [queryKeys.tablesLayout(organizationId)],
    recordSaleAndCloseTab: [queryKeys.salesAll(organizationId)],
    createElectronicTicket: [queryKeys.salesAll(organizationId)],
    mailAdmins: [],
  }[entry.kind];
  for (const queryKey of others) void queryClient.invalidateQueries({ queryKey });
}
