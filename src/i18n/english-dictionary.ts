import { accountSwitcher } from './en/account-switcher';
import { appRecovery } from './en/app-recovery';
import { attendance } from './en/attendance';
import { auth } from './en/auth';
import { categories } from './en/categories';
import { clients } from './en/clients';
import { errors } from './en/errors';
import { externalOrders } from './en/external-orders';
import { fastSwitch } from './en/fast-switch';
import { global } from './en/global';
import { home } from './en/home';
import { iva } from './en/iva';
import { kitchen } from './en/kitchen';
import { messages } from './en/messages';
import { months } from './en/months';
import { navigation } from './en/navigation';
import { notifications } from './en/notifications';
import { offline } from './en/offline';
import { paymentMethods } from './en/payment-methods';
import { permissions } from './en/permissions';
import { productCategories } from './en/product-categories';
import { productsCatalog } from './en/products-catalog';
import { pwaInstallPrompt } from './en/pwa-install-prompt';
import { rooms } from './en/rooms';
import { serviceCharge } from './en/service-charge';
import { serviceWorker } from './en/service-worker';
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
  Notifications: notifications,
  Home: home,
  Tabs: tabs,
  TablesView: tablesView,
  Rooms: rooms,
  ProductsCatalog: productsCatalog,
  Withdrawals: withdrawals,
  Categories: categories,
  User: user,
  Signup: signup,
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
  Permissions: permissions,
};

export type Dictionary = typeof englishDictionary;
