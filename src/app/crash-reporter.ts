import { isDesktopApp, isNativeApp } from '../platform/environment';
import { installationSettings } from '../platform/settings';
import { CURRENT_APP_VERSION } from '../platform/version';

type Report = (error: unknown, details?: Record<string, unknown>) => void;

const toConsole: Report = (error, details) => console.error('The program failed:', error, details);

let report = toConsole;

export const reportCrash: Report = (error, details) => report(error, details);

function environmentName() {
  if (isNativeApp()) return `phone-${globalThis.phoneShell?.platform}`;
  return 'pwa';
}

/** Reports crashes, with the console lines before them, if the installation names a place for it. */
export async function initCrashReporter() {
  const { crashReportDsn } = installationSettings();
  // The desktop program reads in the console what broke in its page.
  if (!crashReportDsn || isDesktopApp()) return;
  try {
    const client = await import('@sentry/browser');
    const environment = environmentName();
    client.init({
      dsn: crashReportDsn,
      environment,
      release: CURRENT_APP_VERSION,
      tracesSampleRate: 1,
      // By default the service would note the address of whoever is at work.
      dataCollection: { userInfo: false },
      integrations: [
        client.consoleLoggingIntegration({ levels: ['log', 'warn', 'error'] }),
        client.browserTracingIntegration(),
      ],
    });
    report = (error, extra) => client.captureException(error, { extra });
    console.log(`Crash reporting started for ${environment}`);
  } catch (error) {
    console.warn('Crash reporting could not start:', error);
  }
}
