import type { EscPosPrinterPlugin } from '../../platform/shells';

/** In the phone apps their own plugin; elsewhere one that explains why it can't print. */
export async function phonePrinter(): Promise<EscPosPrinterPlugin> {
  return (
    globalThis.phoneShell?.plugins.EscPosPrinter ??
    (await import('./phone-printer-elsewhere')).escPosPrinterWeb
  );
}
