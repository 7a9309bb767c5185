import type { Dictionary } from './english-dictionary';
import { accountSwitcher } from './es/account-switcher';
import { appRecovery } from './es/app-recovery';
import { attendance } from './es/attendance';
import { auth } from './es/auth';
import { categories } from './es/categories';
import { clients } from './es/clients';
import { errors } from './es/errors';
import { externalOrders } from './es/external-orders';
import { fastSwitch } from './es/fast-switch';
import { global } from './es/global';
import { home } from './es/home';
import { iva } from './es/iva';
import { kitchen } from './es/kitchen';
import { messages } from './es/messages';
import { months } from './es/months';
import { navigation } from './es/navigation';
import { notifications } from './es/notifications';
import { offline } from './es/offline';
import { paymentMethods } from './es/payment-methods';
import { permissions } from './es/permissions';
import { productCategories } from './es/product-categories';
import { productsCatalog } from './es/products-catalog';
import { pwaInstallPrompt } from './es/pwa-install-prompt';
import { rooms } from './es/rooms';
import { serviceCharge } from './es/service-charge';
import { serviceWorker } from './es/service-worker';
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
