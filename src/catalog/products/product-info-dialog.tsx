/*
 * Shows the details of one product for reading only. A hook builds a list of key, label and value,
 * putting a text or a zero where the product has nothing, and reshapes it into the fields of the
 * modal. The tax code and rate are added at the end only for an organization with digital invoices
 * enabled.
 */
import { Package, Pin } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { useOrganization } from '../../session/use-organization';
import { type DataField, DataModal } from '../../ui/data-modal';
import type { Product } from './product';

type ProductInfoDialogProps = { product: Product; onClose: () => void };

/**
 * The fields come from a hook called inside the JSX. It has to run on every render, so no early
 * return or condition may come before it.
 */
export function ProductInfoDialog({ product, onClose }: ProductInfoDialogProps) {
  return (
    <DataModal
      isOpen
      onClose={onClose}
      layout="grid"
      icon={<Package className="size-5" />}
      title={
        <>
          {product.isPinned && <Pin aria-hidden className="size-4 fill-current" />}
          {product.name}
        </>
      }
      fields={useProductFields(product)}
    />
  );
}

function useProductFields(product: Product): DataField[] {
  const translator = useTranslator();
  const { currentOrganization, formatAmount } = useOrganization();
  const { productCategory } = product;
  // The order here is the order handed to the modal. A missing cost and a cost of 0 both give a
  // plain 0, without the currency format. Provider code and notes use `||`, so an empty text also
  // gets the "none" wording. A product counts as disabled only when `isEnabled` is exactly false;
  // left undefined, it shows as enabled.
  const fields: [string, string, string | number][] = [
    ['price', translator('Global.price'), formatAmount(product.price)],
    ['cost', translator('Global.cost'), product.cost ? formatAmount(product.cost) : 0],
    ['stock', translator('Products.stockQuantity'), product.stock],
    ['minimum', translator('Products.mininumQuantity'), product.minimumStockLevel ?? 0],
    ['category', translator('Global.category'), product.category],
    [
      'provider',
      translator('Global.provider'),
      product.provider?.name ?? translator('Products.noProvider'),
    ],
    ['sku', translator('Products.sku'), product.sku ?? translator('Products.noSku')],
    [
      'providerCode',
      translator('Products.providerCode'),
      product.providerCode || translator('Products.noProviderCode'),
    ],
    [
      'status',
      translator('Products.productStatus'),
      translator(product.isEnabled === false ? 'Products.disabled' : 'Products.enabled'),
    ],
    [
      'tracking',
      translator('Products.trackProduct'),
      translator(product.avoidTracking ? 'Products.nonTrackable' : 'Products.trackable'),
    ],
    [
      'pin',
      translator('Products.pinProduct'),
      translator(product.isPinned ? 'Products.pinned' : 'Products.notPinned'),
    ],
    ['notes', translator('Global.notes'), product.notes || translator('Products.noNotes')],
  ];
  // While no organization is at hand this is undefined, and the two fields are left out.
  if (currentOrganization?.digitalInvoicesEnabled) {
    // Compared with undefined rather than tested for truth, so a rate of 0 shows as "0%" and not
    // as missing; 13 shows as "13%".
    const tax = productCategory?.cabysTax;
    fields.push(
      [
        'cabysCode',
        translator('Products.cabysCode'),
        productCategory?.cabysCode ?? translator('Products.noCabysCode'),
      ],
      [
        'cabysTax',
        translator('Products.cabysTax'),
        tax === undefined ? translator('Products.noCabysTax') : `${tax}%`,
      ],
    );
  }
  return fields.map(([fieldKey, label, value]) => ({ fieldKey, label, value }));
}
