import type { englishFirstTexts } from './english-first-texts';
import { appRecovery } from './es/app-recovery';
import { auth } from './es/auth';
import { cash } from './es/cash';
import { errors } from './es/errors';
import { fastSwitch } from './es/fast-switch';
import { global } from './es/global';
import { home } from './es/home';
import { kitchen } from './es/kitchen';
import { messages } from './es/messages';
import { navigation } from './es/navigation';
import { offline } from './es/offline';
import { pwaInstallPrompt } from './es/pwa-install-prompt';
import { tabs } from './es/tabs';

export const spanishFirstTexts: typeof englishFirstTexts = {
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
