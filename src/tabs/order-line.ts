import type { ChoiceSelection } from '../catalog/choices/choice';
import type { ModifierChoice } from '../catalog/choices/modifier';
import type { Product } from '../catalog/products/product';
import type { DispatchPrintTab } from './dispatch/dispatch-print';

/** What a guest orders: from the tap on a product until the backend has it. On the tab it keeps its id. */
export type OrderLine = {
  id: string;
  product: Product;
  /** Always 1 on a weighed line. */
  quantity: number;
  notes?: string;
  /** The guest's seat. */
  customerPosition?: number;
  /** What goes into a bundle or a configurable product. */
  selections?: ChoiceSelection[];
  modifiers?: ModifierChoice[];
  weightKg?: number;
};

export type Order = {
  tabId: string;
  organizationId: string;
  createKitchenTickets: boolean;
  items: OrderLine[];
  /** Another name for the write, once a part of the order was recorded under the first one. */
  remainderId?: string;
  /** The printed order, kept so that it can be printed again. */
  dispatchReprint?: DispatchPrintTab;
};
