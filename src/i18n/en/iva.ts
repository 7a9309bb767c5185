export const iva = {
  label: 'IVA',
  title: 'IVA Settings',
  enable: 'Enable IVA',
  showLabels: 'Show IVA labels',
  showLabelsDesc:
    'Display the customer price alongside the product price. Includes IVA, and the service charge when that charge is enabled.',
  rate: 'IVA Rate',
  currentRate: 'Current Rate',
  description: 'IVA is automatically added to all sales after discounts',
  rateHelper: 'Enter percentage between 0 and 100 (Costa Rica standard: 13%)',
  updating: 'Updating IVA settings...',
  disableForThisSale: 'Disable IVA for this sale',
  noTaxNoInvoice: 'No tax will be charged and no electronic ticket will be issued',
};
