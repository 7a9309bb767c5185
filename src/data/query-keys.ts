/**
 * The name of every cached read. A key is also a prefix: refreshing `salesAll` reaches every
 * range of sales, so a write need not know which ranges are on screen.
 */
export const queryKeys = {
  // The first part is what the lists of kept and unkept reads compare, and the second is where the
  // persisted cache looks for the organization. Moving either changes what is saved.
  tabs: (org: string) => ['tabs', org] as const,
  /** A note that the cached tabs include this write, though the outbox may still hold it. */
  recordedWrite: (org: string, writeId: string) => ['recordedWrite', org, writeId] as const,
  // The key says 'organization-tables', not the method's name. `REGISTER_DATA` lists the string,
  // so the two must change together.
  tablesLayout: (org: string) => ['organization-tables', org] as const,
  rooms: (org: string) => ['organization-rooms', org] as const,
  paymentMethods: (org: string) => ['paymentMethods', org] as const,
  // Carries no organization, so a refresh by organization can't reach it.
  sinpePhotoUrl: (path: string) => ['sinpePhotoUrl', path] as const,

  kitchenTickets: (org: string) => ['kitchenTickets', org] as const,
  externalOrders: (org: string) => ['externalOrders', org] as const,
  // The filter is hashed by its content, so two equal objects share one entry even when they are
  // built anew at each render.
  acceptedOrdersHistory: (org: string, filter: unknown) =>
    ['acceptedOrdersHistory', org, filter] as const,
  acceptedOrdersHistoryAll: (org: string) => ['acceptedOrdersHistory', org] as const,

  products: (org: string) => ['products', org] as const,
  // Equal to `products`, and a prefix of `productsCatalog`: refreshing it reaches the plain list
  // and both catalogs, with and without the disabled ones.
  productsAll: (org: string) => ['products', org] as const,
  productsCatalog: (org: string, includeDisabled: boolean) =>
    ['products', org, 'catalog', includeDisabled] as const,
  // Keys match part by part, not letter by letter, so refreshing 'products' does not reach this
  // one. A write that changes both has to name both.
  productsForSales: (org: string) => ['productsForSales', org] as const,
  productModifiers: (org: string) => ['productModifiers', org] as const,
  productModifierCategories: (org: string) => ['productModifierCategories', org] as const,
  productCategories: (org: string) => ['productCategories', org] as const,
  productCategoriesForSales: (org: string) => ['productCategoriesForSales', org] as const,
  productIngredientsCatalog: (org: string) => ['productIngredientsCatalog', org] as const,
  promotions: (org: string) => ['promotions', org] as const,
  configurations: (org: string) => ['configurations', org] as const,
  ingredients: (org: string) => ['ingredients', org] as const,
  ingredientCategories: (org: string) => ['ingredientCategories', org] as const,
  providers: (org: string) => ['providers', org] as const,
  providerOrders: (org: string) => ['providerOrders', org] as const,
  // The organization comes last here, so there is no prefix for the orders of one organization;
  // `orderExistsAll` reaches those of all of them.
  orderExists: (order: unknown, catalog: string, org: string) =>
    ['orderExists', order, catalog, org] as const,
  orderExistsAll: () => ['orderExists'] as const,

  clients: (org: string) => ['clients', org] as const,
  // A name apart from 'clients', with one entry per search text. 'clients' is register data and
  // stays for 14 days, while these leave the memory five minutes after their last use.
  clientsList: (org: string, search: string) => ['clientsList', org, search] as const,
  clientsListAll: (org: string) => ['clientsList', org] as const,
  sales: (org: string, from: string, to: string) => ['sales', org, from, to] as const,
  // Extends the key of `sales` for the same range, so refreshing that range reads its payments
  // again too.
  salePayments: (org: string, from: string, to: string) =>
    ['sales', org, from, to, 'payments'] as const,
  // The text stands where other keys have the start of a range. Being under 'sales', it is still
  // reached by `salesAll`.
  salesWithoutDocument: (org: string) => ['sales', org, 'without document'] as const,
  salesAll: (org: string) => ['sales', org] as const,
  clientSalesReport: (org: string, from: string, to: string) =>
    ['clientSalesReport', org, from, to] as const,
  clientSalesReportAll: (org: string) => ['clientSalesReport', org] as const,
  invoiceStatus: (invoiceId: string) => ['invoiceStatus', invoiceId] as const,
  companyRegime: (org: string) => ['companyRegime', org] as const,
  // Here 'all' is a part of the key itself, so this is one read and not the prefix of every
  // 'locations' key.
  locationsAll: (org: string) => ['locations', org, 'all'] as const,

  cashBalances: (org: string) => ['cashBalances', org] as const,
  cashDayOpenings: (org: string) => ['cashDayOpenings', org] as const,
  shiftClosures: (org: string, date: string) => ['shiftClosures', org, date] as const,
  // The words 'date' and 'range' keep the two shapes apart. Without them the key of one day would
  // be a prefix of each range that starts on that day, and refreshing the day would refresh those
  // too.
  cashWithdrawals: (org: string, date: string) => ['cashWithdrawals', org, 'date', date] as const,
  cashWithdrawalsRange: (org: string, from: string, to: string) =>
    ['cashWithdrawals', org, 'range', from, to] as const,
  cashWithdrawalsAll: (org: string) => ['cashWithdrawals', org] as const,
  // One entry for the whole page, whichever organization is open.
  dollarValue: () => ['dollarValue'] as const,

  organizationMembersAll: (org: string) => ['organization-members', org] as const,
  // Gets the long memory of 'organization-members', because query defaults are matched by prefix
  // as well.
  organizationMembersSettings: (org: string) => ['organization-members', org, 'settings'] as const,
  formerMemberFaces: (org: string) => ['organization-members', org, 'former-faces'] as const,
  // The plain key is a prefix of the one with biometrics: refreshing the plain one reaches both,
  // refreshing the other reaches only itself.
  organizationMembersFastSwitch: (org: string, withBiometrics = false) =>
    ['organization-members', org, 'fast-switch', ...biometrics(withBiometrics)] as const,
  simpleUsers: (org: string, filter: string, withBiometrics = false) =>
    ['simpleUsers', org, filter, ...biometrics(withBiometrics)] as const,
  simpleUsersRoot: (org: string) => ['simpleUsers', org] as const,
  biometricFaces: (org: string, personId: string) => ['biometricFaces', org, personId] as const,
  // The kind is in the key so that a simple user and a member with the same id don't share an
  // answer.
  biometricTermsConsentVersion: (org: string, kind: 'simpleUser' | 'member', personId: string) =>
    ['biometricTermsConsentVersion', org, kind, personId] as const,
  attendanceLogs: (org: string, from: string, to: string) =>
    ['attendanceLogs', org, from, to] as const,
  attendanceLogsAll: (org: string) => ['attendanceLogs', org] as const,
  lastAttendanceLog: (org: string, personId: string) =>
    ['lastAttendanceLog', org, personId] as const,
  lastAttendanceLogsAll: (org: string) => ['lastAttendanceLog', org] as const,

  reservations: (org: string, from: string, to: string) => ['reservations', org, from, to] as const,
  reservationsAll: (org: string) => ['reservations', org] as const,
  messages: (org: string) => ['messages', org] as const,
  messagesActive: (org: string) => ['messages', org, 'active'] as const,
  headerMessages: (org: string, slug: string) => ['headerMessages', org, slug] as const,

  tabItemDeletionHistory: (org: string, from: string, to: string) =>
    ['tabItemDeletionHistory', org, from, to] as const,
  tabItemDeletionHistoryAll: (org: string) => ['tabItemDeletionHistory', org] as const,
  tabDeletionHistory: (org: string, from: string, to: string) =>
    ['tabDeletionHistory', org, from, to] as const,
  tabDeletionHistoryAll: (org: string) => ['tabDeletionHistory', org] as const,
  discountApplicationHistory: (org: string, from: string, to: string) =>
    ['discountApplicationHistory', org, from, to] as const,
  discountApplicationHistoryAll: (org: string) => ['discountApplicationHistory', org] as const,
  inventoryLosses: (org: string, from: string, to: string) =>
    ['inventoryLosses', org, from, to] as const,
  inventoryLossesAll: (org: string) => ['inventoryLosses', org] as const,

  // The persisted cache learns from this read which id belongs to which slug. With the key
  // ['organization', 'soda'] and data whose organization has the id 'o1', reads keyed by 'soda' or
  // by 'o1' both count as those of 'soda'.
  organization: (slug: string) => ['organization', slug] as const,
  profile: (userId: string) => ['profile', userId] as const,
  // Not reached by refreshing 'profile', and not register data either, so it has the short memory.
  profileByEmail: (org: string, email: string) => ['profile-by-email', org, email] as const,
};

/** The first part of a key, which names what is read. */
export type QueryName = ReturnType<(typeof queryKeys)[keyof typeof queryKeys]>[0];

/**
 * Adds one part or none, never a `false`, which is what keeps the plain key a prefix of the longer
 * one. It may stand below `queryKeys` because it is called only when a key is built.
 */
const biometrics = (wanted: boolean) => (wanted ? (['biometrics'] as const) : ([] as const));
