import type { serviceCharge as english } from '../en/service-charge';

export const serviceCharge: typeof english = {
  label: 'Impuesto de Servicio',
  title: 'Configuración de Impuesto de Servicio',
  enable: 'Habilitar Impuesto de Servicio',
  rate: 'Porcentaje de Impuesto de Servicio',
  currentRate: 'Porcentaje Actual',
  description:
    'El impuesto de servicio se añade automáticamente a todas las ventas después de descuentos',
  rateHelper: 'Ingrese porcentaje entre 0 y 100 (estándar en Costa Rica: 10%)',
  updating: 'Actualizando configuración de impuesto de servicio...',
  disableForThisTab: 'Desactivar cargo por servicio para esta cuenta',
  disableDescription: 'Cuando está activado, no se aplicará cargo por servicio a esta cuenta',
};
