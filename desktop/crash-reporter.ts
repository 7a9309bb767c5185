import { errorMessage } from '../src/platform/failures';
import { CURRENT_APP_VERSION } from '../src/platform/version';

let report = (_: unknown) => {};

/** What the page reports: the browser has its error as a text, with the places it went through. */
export function reportPageCrash(description: string) {
  const [message] = description.split('\n');
  report(Object.assign(new Error(message), { stack: description }));
}

/** Sends what breaks in the program, and in its page, to the service at `dsn`; nowhere without one. */
export async function startCrashReporter(dsn: string | undefined) {
  if (!dsn) return;
  try {
    const { createStackParser, createTransport } = await import('@sentry/core');
    const { nodeStackLineParser, ServerRuntimeClient } = await import('@sentry/core/server');
    const client = new ServerRuntimeClient({
      dsn,
      environment: `desktop-${process.platform}`,
      release: CURRENT_APP_VERSION,
      tracesSampleRate: 0.05,
      integrations: [],
      stackParser: createStackParser(nodeStackLineParser()),
      transport: (options) =>
        createTransport(options, async ({ body }) => {
          const { status } = await fetch(options.url, {
            method: 'POST',
            headers: options.headers,
            body: typeof body === 'string' ? body : new Uint8Array(body),
          });
          return { statusCode: status };
        }),
    });
    client.init();
    report = (error) => void client.captureException(error);
    process.on('uncaughtException', async (error) => {
      console.error(error);
      report(error);
      await client.flush(2000);
      process.exit(1);
    });
  } catch (error) {
    console.warn('Crash reporting could not start:', errorMessage(error));
  }
}
