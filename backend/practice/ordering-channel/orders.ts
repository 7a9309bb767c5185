import type { PlacedOrder } from './place-order';

/** What guests of the demo order from home. */
export const orders: [PlacedOrder, ...PlacedOrder[]] = [
  {
    customer: 'Mariana Quesada',
    items: { 'Casado con pollo': 2, 'Fresco de cas': 2 },
    metadata: { customer_phone: '8811-2204', orderType: 'delivery', paymentLocation: 'counter' },
  },
  {
    customer: 'Esteban Ulate',
    items: { Chifrijo: 1, 'Cerveza nacional 350 ml': 2 },
    metadata: { customer_phone: '7045-9918', orderType: 'pickup', paymentLocation: 'app' },
  },
  {
    customer: 'Ferretería El Jilguero',
    items: { 'Arroz con pollo': 4, 'Té frío de limón': 4, 'Tres leches': 1 },
    metadata: {
      customer_phone: '2240-7781',
      orderType: 'delivery',
      paymentLocation: 'app',
      invoice: {
        identification: '3101000004',
        identificationType: '02',
        name: 'Ferretería El Jilguero S.A.',
        email: 'compras@jilguero.example',
      },
    },
  },
];

/** Accepted some minutes ago: a new one would open its window as soon as somebody signs in. */
export const acceptedOrder: PlacedOrder = {
  customer: 'Lucía Arguedas',
  status: 'accepted',
  items: { 'Casado vegetariano': 1, Horchata: 1 },
  metadata: { customer_phone: '8390-4417', orderType: 'pickup', paymentLocation: 'counter' },
};
