import type { Dictionary } from './english-dictionary';
import { accountSwitcher } from './es/account-switcher';
import { ai } from './es/ai';
import { appRecovery } from './es/app-recovery';
import { attendance } from './es/attendance';
import { auth } from './es/auth';
import { cash } from './es/cash';
import { categories } from './es/categories';
import { clients } from './es/clients';
import { configurations } from './es/configurations';
import { errors } from './es/errors';
import { externalOrders } from './es/external-orders';
import { fastSwitch } from './es/fast-switch';
import { global } from './es/global';
import { helpChat } from './es/help-chat';
import { home } from './es/home';
import { ingredients } from './es/ingredients';
import { invoices } from './es/invoices';
import { iva } from './es/iva';
import { kitchen } from './es/kitchen';
import { logs } from './es/logs';
import { losses } from './es/losses';
import { messages } from './es/messages';
import { months } from './es/months';
import { navigation } from './es/navigation';
import { notifications } from './es/notifications';
import { offline } from './es/offline';
import { paymentMethods } from './es/payment-methods';
import { permissions } from './es/permissions';
import { printer } from './es/printer';
import { productCategories } from './es/product-categories';
import { products } from './es/products';
import { productsCatalog } from './es/products-catalog';
import { productsXml } from './es/products-xml';
import { promotions } from './es/promotions';
import { providers } from './es/providers';
import { pwaInstallPrompt } from './es/pwa-install-prompt';
import { reservations } from './es/reservations';
import { rooms } from './es/rooms';
import { sales } from './es/sales';
import { serviceCharge } from './es/service-charge';
import { serviceWorker } from './es/service-worker';
import { settings } from './es/settings';
import { signup } from './es/signup';
import { simpleUsers } from './es/simple-users';
import { tablesView } from './es/tables-view';
import { tabs } from './es/tabs';
import { user } from './es/user';
import { whatsNew } from './es/whats-new';
import { withdrawals } from './es/withdrawals';

export const spanishDictionary: Dictionary = {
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
