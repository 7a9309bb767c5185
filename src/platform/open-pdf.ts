import { isNativeApp } from './environment';
import { writePhoneFile } from './phone-files';
import { saveOrShareFile } from './save-file';

/** Shows a PDF in the device's own viewer, or in a window of its own. To be called during the tap. */
export async function openPdfBlob(fetchPdf: () => Promise<Blob>, fileName: string) {
  if (isNativeApp()) {
    const opener = globalThis.phoneShell?.plugins.FileOpener;
    if (!opener) throw new Error('This app has no plugin that opens files');
    const filePath = await writePhoneFile(await fetchPdf(), fileName, 'CACHE');
    await opener.open({ filePath, contentType: 'application/pdf', openWithDefault: false });
    return;
  }
  if (!navigator.pdfViewerEnabled) {
    await saveOrShareFile(await fetchPdf(), fileName);
    return;
  }
  // Safari lets a window open only during the tap. The desktop program opens no empty one, and needs no tap.
  const opened = window.open('', '_blank');
  try {
    const address = URL.createObjectURL(await fetchPdf());
    // A slow tablet reads it long after the window was sent there.
    setTimeout(() => URL.revokeObjectURL(address), 60_000);
    if (opened) opened.location.replace(address);
    else if (!window.open(address, '_blank')) {
      throw new Error('The browser did not let a new window open');
    }
  } catch (error) {
    opened?.close();
    throw error;
  }
}
