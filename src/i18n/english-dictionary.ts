import { accountSwitcher } from './en/account-switcher';
import { ai } from './en/ai';
import { attendance } from './en/attendance';
import { categories } from './en/categories';
import { clients } from './en/clients';
import { configurations } from './en/configurations';
import { externalOrders } from './en/external-orders';
import { helpChat } from './en/help-chat';
import { ingredients } from './en/ingredients';
import { invoices } from './en/invoices';
import { iva } from './en/iva';
import { logs } from './en/logs';
import { losses } from './en/losses';
import { months } from './en/months';
import { notifications } from './en/notifications';
import { paymentMethods } from './en/payment-methods';
import { permissions } from './en/permissions';
import { printer } from './en/printer';
import { productCategories } from './en/product-categories';
import { products } from './en/products';
import { productsCatalog } from './en/products-catalog';
import { productsXml } from './en/products-xml';
import { promotions } from './en/promotions';
import { providers } from './en/providers';
import { reservations } from './en/reservations';
import { rooms } from './en/rooms';
import { sales } from './en/sales';
import { serviceCharge } from './en/service-charge';
import { serviceWorker } from './en/service-worker';
import { settings } from './en/settings';
import { signup } from './en/signup';
import { simpleUsers } from './en/simple-users';
import { tablesView } from './en/tables-view';
import { user } from './en/user';
import { whatsNew } from './en/whats-new';
import { withdrawals } from './en/withdrawals';
import { englishFirstTexts } from './english-first-texts';

/** Namespace by namespace. Its keys are the keys that the program knows. */
export const englishDictionary = {
  ...englishFirstTexts,
  PaymentMethods: paymentMethods,
  ProductCategories: productCategories,
  Months: months,
  serviceCharge,
  ServiceWorker: serviceWorker,
  iva,
  printer,
  Notifications: notifications,
  Logs: logs,
  Losses: losses,
  TablesView: tablesView,
  Rooms: rooms,
  ProductsCatalog: productsCatalog,
  Products: products,
  Ingredients: ingredients,
  Promotions: promotions,
  Configurations: configurations,
  ProductsXML: productsXml,
  Providers: providers,
  Sales: sales,
  AI: ai,
  HelpChat: helpChat,
  Withdrawals: withdrawals,
  Settings: settings,
  Categories: categories,
  User: user,
  Signup: signup,
  Invoices: invoices,
  Clients: clients,
  WhatsNew: whatsNew,
  AccountSwitcher: accountSwitcher,
  SimpleUsers: simpleUsers,
  ExternalOrders: externalOrders,
  Attendance: attendance,
  Reservations: reservations,
  Permissions: permissions,
};

export type Dictionary = typeof englishDictionary;
