import type { AppRole } from '../../session/permissions';

const everybody: AppRole[] = ['admin', 'manager', 'cashier', 'accountant'];
const onTheFloor: AppRole[] = ['admin', 'manager', 'cashier'];
const inCharge: AppRole[] = ['admin', 'manager'];
const withTheBooks: AppRole[] = ['admin', 'manager', 'accountant'];
const owner: AppRole[] = ['admin'];

/** What each role is for, to read. What the program allows is in `session/permissions.ts`. */
export const ROLE_PERMISSION_TABLE = [
  ['accessToTabs', everybody],
  ['accessToProducts', onTheFloor],
  ['accessToClients', onTheFloor],
  ['accessToProviders', inCharge],
  ['accessToSales', withTheBooks],
  ['accessToCash', onTheFloor],
  ['accessToLogs', owner],
  ['performCashBalancing', everybody],
  ['editCashBalancing', inCharge],
  ['createWithdrawals', everybody],
  ['manageProducts', inCharge],
  ['accessPromotions', inCharge],
  ['managePromotions', inCharge],
  ['manageCategories', inCharge],
  ['acceptOrder', onTheFloor],
  ['changeLanguage', everybody],
  ['accessOrganizationMembers', inCharge],
  ['accessPaymentMethods', inCharge],
  ['accessOrganizationSettings', withTheBooks],
  ['accessMessages', inCharge],
  ['accessPrinterConfiguration', onTheFloor],
  ['accessIngredients', onTheFloor],
  ['manageIngredients', inCharge],
  ['checkTab', onTheFloor],
  ['moveTabToCredit', onTheFloor],
  ['splitTab', onTheFloor],
  ['deleteTab', inCharge],
  ['removeItemsFromTabs', inCharge],
  ['accessSimpleUsers', owner],
  ['manageSimpleUsers', owner],
  ['changeCurrency', withTheBooks],
  ['changeExchangeRate', withTheBooks],
  ['enableDisableElectronicInvoice', inCharge],
  ['changeRegime', inCharge],
  ['manageApiKey', inCharge],
  ['changeInvoiceLanguage', inCharge],
  ['enableDisableIVA', withTheBooks],
  ['editIVARate', withTheBooks],
  ['enableDisableServiceCharge', withTheBooks],
  ['editServiceChargePercentage', withTheBooks],
  ['applySalesDiscounts', onTheFloor],
] as const;
