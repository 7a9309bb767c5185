import type { ComponentType } from 'react';
import type { ClosedSale } from '../sales/closed-sale';

/*
 * What other areas bring to the register. An area that stands puts its part here; null shows
 * nothing at all.
 */

/** In the dialog for a new tab: fills in the name and the discount of a saved client. */
export const ClientSearch = null as ComponentType | null;

/** Asks for whom the electronic invoice of `pendingSaleForInvoice` is, and issues it. */
export const InvoiceForm = null as ComponentType | null;

/** Issues the electronic ticket of a sale that was just paid, or keeps the sale for its invoice. */
export const issueDocument = null as ((closed: ClosedSale) => void) | null;
