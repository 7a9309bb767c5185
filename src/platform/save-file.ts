import { isNativeApp } from './environment';
import { writePhoneFile } from './phone-files';

/** Gives a finished file to the person: phones offer to share it, everything else downloads it. */
export async function saveOrShareFile(file: Blob, name: string) {
  if (isNativeApp()) await shareFile(file, name);
  else downloadFile(file, name);
}

function downloadFile(file: Blob, name: string) {
  const address = URL.createObjectURL(file);
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
  // Some browsers read the file only after the press has been handled.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}

const WAS_DISMISSED = /share dismissed|(share|user) cancel+ed/i;

async function shareFile(file: Blob, name: string) {
  const sharing = globalThis.phoneShell?.plugins.Share;
  if (!sharing) throw new Error('This app has no plugin for sharing');
  const address = await writePhoneFile(file, name, 'DOCUMENTS');
  try {
    await sharing.share({ title: name, files: [address], dialogTitle: name });
  } catch (error) {
    if (!WAS_DISMISSED.test(error instanceof Error ? error.message : String(error))) throw error;
  }
}
