import { isNativeApp } from './environment';
import { writePhoneFile } from './phone-files';

/** Shows a finished PDF in the device's own viewer, or in a window of its own. */
export async function openPdfBlob(pdf: Blob, fileName: string) {
  if (isNativeApp()) {
    const opener = globalThis.phoneShell?.plugins.FileOpener;
    if (!opener) throw new Error('This app has no plugin that opens files');
    const filePath = await writePhoneFile(pdf, fileName, 'CACHE');
    await opener.open({ filePath, contentType: 'application/pdf', openWithDefault: false });
    return;
  }
  const address = URL.createObjectURL(pdf);
  const opened = window.open(address, '_blank');
  setTimeout(() => URL.revokeObjectURL(address), 1_000);
  if (!opened) throw new Error('The browser did not let a new window open');
}
