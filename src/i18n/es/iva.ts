import type { iva as english } from '../en/iva';

export const iva: typeof english = {
  label: 'IVA',
  title: 'IVA Settings',
  enable: 'Enable IVA',
  showLabels: 'Mostrar etiquetas de IVA',
  showLabelsDesc:
    'Muestra el precio al cliente junto al precio del producto. Incluye el IVA y, si está activo, el cargo por servicio.',
  rate: 'IVA Rate',
  currentRate: 'Current Rate',
  description: 'IVA is automatically added to all sales after discounts',
  rateHelper: 'Enter percentage between 0 and 100 (Costa Rica standard: 13%)',
  updating: 'Updating IVA settings...',
  disableForThisSale: 'Desactivar IVA para esta venta',
  noTaxNoInvoice: 'No se cobrará IVA ni se emitirá tiquete electrónico',
};
