import type { Dictionary } from './english-dictionary';
import { accountSwitcher } from './es/account-switcher';
import { ai } from './es/ai';
import { attendance } from './es/attendance';
import { categories } from './es/categories';
import { clients } from './es/clients';
import { configurations } from './es/configurations';
import { externalOrders } from './es/external-orders';
import { helpChat } from './es/help-chat';
import { ingredients } from './es/ingredients';
import { invoices } from './es/invoices';
import { iva } from './es/iva';
import { logs } from './es/logs';
import { losses } from './es/losses';
import { months } from './es/months';
import { notifications } from './es/notifications';
import { paymentMethods } from './es/payment-methods';
import { permissions } from './es/permissions';
import { printer } from './es/printer';
import { productCategories } from './es/product-categories';
import { products } from './es/products';
import { productsCatalog } from './es/products-catalog';
import { productsXml } from './es/products-xml';
import { promotions } from './es/promotions';
import { providers } from './es/providers';
import { reservations } from './es/reservations';
import { rooms } from './es/rooms';
import { sales } from './es/sales';
import { serviceCharge } from './es/service-charge';
import { serviceWorker } from './es/service-worker';
import { settings } from './es/settings';
import { signup } from './es/signup';
import { simpleUsers } from './es/simple-users';
import { tablesView } from './es/tables-view';
import { user } from './es/user';
import { whatsNew } from './es/whats-new';
import { withdrawals } from './es/withdrawals';
import { spanishFirstTexts } from './spanish-first-texts';

export const spanishDictionary: Dictionary = {
  ...spanishFirstTexts,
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
