/** The organization that the journeys share. */
export const DEMO = {
  slug: 'demo',
  name: 'Soda La Amistad',
  email: 'ana@example.com',
  password: 'gallo pinto',
  fullName: 'Ana Mora',
  cashier: { name: 'Beto', role: 'cashier', pin: '0412' },
  manager: { name: 'Carla', role: 'manager', pin: '1987' },
} as const;
