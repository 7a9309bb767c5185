import { type ComponentType, lazy } from 'react';

/** A module of its own, fetched when the page is first shown. */
const page = <Name extends string>(name: Name, load: () => Promise<Record<Name, ComponentType>>) =>
  lazy(async () => ({ default: (await load())[name] }));

/** For the pages that are still being built. */
const ComingSoon = page('ComingSoon', () => import('./coming-soon'));

/** The pages by their route. */
export const pages = {
  auth: ComingSoon,
  signup: ComingSoon,
  resetPassword: ComingSoon,
  forgotPassword: ComingSoon,
  fastSwitch: ComingSoon,
  tabs: ComingSoon,
  products: ComingSoon,
  ingredients: ComingSoon,
  providers: ComingSoon,
  clients: ComingSoon,
  sales: ComingSoon,
  cash: ComingSoon,
  logs: ComingSoon,
  settings: ComingSoon,
  messages: ComingSoon,
  kitchen: ComingSoon,
  reservations: ComingSoon,
  notFound: ComingSoon,
};
