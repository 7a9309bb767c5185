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
    // By name: the whole package also holds a recorder of the screen and a form for feedback.
    const { init, captureException, consoleLoggingIntegration, browserTracingIntegration } =
      await import('@sentry/browser');
    const environment = environmentName();
    init({
      dsn: crashReportDsn,
      environment,
      release: CURRENT_APP_VERSION,
      tracesSampleRate: 1,
      // By default the service would note the address of whoever is at work.
      dataCollection: { userInfo: false },
      integrations: [
        consoleLoggingIntegration({ levels: ['log', 'warn', 'error'] }),
        browserTracingIntegration(),
      ],
    });
    report = (error, extra) => captureException(error, { extra });
    console.log(`Crash reporting started for ${environment}`);
  } catch (error) {
    console.warn('Crash reporting could not start:', error);
  }
}
