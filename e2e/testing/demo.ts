/** The organization that the journeys share. */
export const DEMO = {
  slug: 'demo',
  name: 'Soda La Amistad',
  email: 'ana@example.com',
  password: 'gallo pinto',
  fullName: 'Ana Mora',
  /** A member with few rights in the office. */
  accountant: { email: 'luis@example.com', password: 'casado con pollo', fullName: 'Luis Rojas' },
  cashier: { name: 'Beto', role: 'cashier', pin: '0412' },
  manager: { name: 'Carla', role: 'manager', pin: '1987' },
} as const;
