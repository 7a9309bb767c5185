import { useMemo } from 'react';
import { create } from 'zustand';
import { cachedOrderDefinitions } from '../../catalog/order-definitions';
import { applyWrite } from '../../outbox/apply-write';
import { afterPaint } from '../../platform/after-paint';
import type { Order } from '../../tabs/order-line';
import type { Tab } from '../../tabs/tab';

/** The order on whose button a finger is. Nothing of it is written. */
const usePressedOrder = create<{ order: Order | null }>(() => ({ order: null }));

/**
 * Draws the tab with its order beneath the products, while the finger is still on the button: once
 * lifted, it only has to uncover the tab.
 */
export function drawOrderAhead(order: Order) {
  usePressedOrder.setState({ order });
  const lift = new AbortController();
  const onLift = () => {
    lift.abort();
    // What was ordered is on the tab by then; a finger that slid off has ordered nothing.
    afterPaint(forgetOrderAhead);
  };
  for (const event of ['pointerup', 'pointercancel']) {
    window.addEventListener(event, onLift, { capture: true, signal: lift.signal });
  }
}

/** To be called as the order is given, or its lines would count twice. */
export const forgetOrderAhead = () => usePressedOrder.setState({ order: null });

export function useTabsWithOrderAhead(tabs: Tab[] | undefined) {
  const order = usePressedOrder((state) => state.order);
  return useMemo(() => {
    if (!order || !tabs) return tabs;
    const write = { kind: 'addItemsToTab', variables: order, submittedAt: Date.now() } as const;
    return applyWrite(tabs, write, cachedOrderDefinitions(order.organizationId));
  }, [order, tabs]);
}
