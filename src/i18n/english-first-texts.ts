import { appRecovery } from './en/app-recovery';
import { auth } from './en/auth';
import { cash } from './en/cash';
import { errors } from './en/errors';
import { fastSwitch } from './en/fast-switch';
import { global } from './en/global';
import { home } from './en/home';
import { kitchen } from './en/kitchen';
import { messages } from './en/messages';
import { navigation } from './en/navigation';
import { offline } from './en/offline';
import { pwaInstallPrompt } from './en/pwa-install-prompt';
import { tabs } from './en/tabs';

/** What the first screen of a device says. Fetched before everything else, so it has to stay small. */
export const englishFirstTexts = {
  Offline: offline,
  Global: global,
  AppRecovery: appRecovery,
  Auth: auth,
  Errors: errors,
  Home: home,
  Tabs: tabs,
  Cash: cash,
  PWAInstallPrompt: pwaInstallPrompt,
  Messages: messages,
  FastSwitch: fastSwitch,
  Navigation: navigation,
  Kitchen: kitchen,
};
