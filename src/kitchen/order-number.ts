/** People call an order by the end of its tab's id. */
export const orderNumber = (tabId: string) => tabId.slice(-3).toUpperCase();
