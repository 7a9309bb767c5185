import type { externalOrders as english } from '../en/external-orders';

export const externalOrders: typeof english = {
  title: 'Pedidos Externos',
  new: 'Nuevos',
  inProgress: 'En Proceso',
  accept: 'Aceptar',
  reject: 'Rechazar',
  estimatedPrepTime: 'Tiempo estimado de preparación',
  minutes: '{{minutes}} min',
  markCompleted: 'Marcar Completado',
  paymentAtCounter: 'Pago en mostrador',
  paymentAtApp: 'Pago en app',
  orderTypePickup: 'Recoger en local',
  orderTypeDelivery: 'Delivery',
  paymentMethod: 'Método de Pago',
  confirmComplete: 'Confirmar y Completar Pedido',
  noNewOrders: 'No hay pedidos nuevos',
  noActiveOrders: 'No hay pedidos en proceso',
  statusAccepted: 'Aceptado',
  statusPreparing: 'En preparación',
  statusReady: 'Listo',
  dismissOrder: 'Descartar',
  dismissOrderTitle: '¿Descartar pedido?',
  dismissOrderDescription:
    'El pedido se cerrará sin generar una venta. Úsalo cuando el cliente no recogió o no recibió el pedido.',
  alreadyDecided: 'Otra caja ya atendió este pedido.',
  editOrder: 'Editar orden',
};
