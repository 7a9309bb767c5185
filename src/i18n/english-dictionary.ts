import { accountSwitcher } from './en/account-switcher';
import { ai } from './en/ai';
import { appRecovery } from './en/app-recovery';
import { attendance } from './en/attendance';
import { auth } from './en/auth';
import { cash } from './en/cash';
import { categories } from './en/categories';
import { clients } from './en/clients';
import { configurations } from './en/configurations';
import { errors } from './en/errors';
import { externalOrders } from './en/external-orders';
import { fastSwitch } from './en/fast-switch';
import { global } from './en/global';
import { helpChat } from './en/help-chat';
import { home } from './en/home';
import { ingredients } from './en/ingredients';
import { invoices } from './en/invoices';
import { iva } from './en/iva';
import { kitchen } from './en/kitchen';
import { logs } from './en/logs';
import { losses } from './en/losses';
import { messages } from './en/messages';
import { months } from './en/months';
import { navigation } from './en/navigation';
import { notifications } from './en/notifications';
import { offline } from './en/offline';
import { paymentMethods } from './en/payment-methods';
import { permissions } from './en/permissions';
import { printer } from './en/printer';
import { productCategories } from './en/product-categories';
import { products } from './en/products';
import { productsCatalog } from './en/products-catalog';
import { productsXml } from './en/products-xml';
import { promotions } from './en/promotions';
import { providers } from './en/providers';
import { pwaInstallPrompt } from './en/pwa-install-prompt';
import { reservations } from './en/reservations';
import { rooms } from './en/rooms';
import { sales } from './en/sales';
import { serviceCharge } from './en/service-charge';
import { serviceWorker } from './en/service-worker';
import { settings } from './en/settings';
import { signup } from './en/signup';
import { simpleUsers } from './en/simple-users';
import { tablesView } from './en/tables-view';
import { tabs } from './en/tabs';
import { user } from './en/user';
import { whatsNew } from './en/whats-new';
import { withdrawals } from './en/withdrawals';

/** Namespace by namespace. Its keys are the keys that the program knows. */
export const englishDictionary = {
  Offline: offline,
  Global: global,
  PaymentMethods: paymentMethods,
  ProductCategories: productCategories,
  Months: months,
  serviceCharge,
  AppRecovery: appRecovery,
  ServiceWorker: serviceWorker,
  iva,
  Auth: auth,
  Errors: errors,
  printer,
  Notifications: notifications,
  Home: home,
  Logs: logs,
  Losses: losses,
  Tabs: tabs,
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
  Cash: cash,
  Withdrawals: withdrawals,
  Settings: settings,
  Categories: categories,
  User: user,
  Signup: signup,
  Invoices: invoices,
  PWAInstallPrompt: pwaInstallPrompt,
  Messages: messages,
  Clients: clients,
  WhatsNew: whatsNew,
  FastSwitch: fastSwitch,
  AccountSwitcher: accountSwitcher,
  SimpleUsers: simpleUsers,
  Navigation: navigation,
  ExternalOrders: externalOrders,
  Attendance: attendance,
  Kitchen: kitchen,
  Reservations: reservations,
  Permissions: permissions,
};

export type Dictionary = typeof englishDictionary;
