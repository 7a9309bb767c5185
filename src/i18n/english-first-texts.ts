/** What the first screen of a device says. Fetched before everything else, so it has to stay small. */
export { appRecovery as AppRecovery } from './en/app-recovery';
export { auth as Auth } from './en/auth';
export { cash as Cash } from './en/cash';
export { errors as Errors } from './en/errors';
export { fastSwitch as FastSwitch } from './en/fast-switch';
export { global as Global } from './en/global';
export { home as Home } from './en/home';
export { kitchen as Kitchen } from './en/kitchen';
export { messages as Messages } from './en/messages';
export { navigation as Navigation } from './en/navigation';
export { offline as Offline } from './en/offline';
export { pwaInstallPrompt as PWAInstallPrompt } from './en/pwa-install-prompt';
export { tabs as Tabs } from './en/tabs';
