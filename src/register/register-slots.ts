import type { ComponentType } from 'react';

/*
 * What other areas bring to the register. An area that stands puts its part here; null shows
 * nothing at all.
 */

/** The rooms with their tables. Tabs that sit at one are then reached there, and leave the list. */
export const FloorPlan = null as ComponentType | null;

/** In the dialog for a new tab: fills in the name and the discount of a saved client. */
export const ClientSearch = null as ComponentType | null;

/** Asks for whom the electronic invoice of `pendingSaleForInvoice` is, and issues it. */
export const InvoiceForm = null as ComponentType | null;
