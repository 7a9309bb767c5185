import './shells';

type Folder = 'CACHE' | 'DOCUMENTS';

declare module './shells' {
  interface PhonePlugins {
    Filesystem?: {
      /** Gives the address of the written file. */
      writeFile: (file: {
        path: string;
        data: string;
        directory: Folder;
        recursive: boolean;
      }) => Promise<{ uri: string }>;
    };
    FileOpener?: {
      open: (file: {
        filePath: string;
        contentType: string;
        openWithDefault: boolean;
      }) => Promise<unknown>;
    };
  }
}

const readBase64 = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).split(',', 2)[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });

/** A name stays a name: nothing in it leads out of the folder. */
export const safeFileName = (name: string) => name.replace(/[\\/\0]/g, '-').replace(/\.{2,}/g, '.');

/** Writes a file inside the phone app, and gives its address there. */
export async function writePhoneFile(blob: Blob, name: string, directory: Folder) {
  const files = globalThis.phoneShell?.plugins.Filesystem;
  if (!files) throw new Error('This app has no plugin for files');
  const data = await readBase64(blob);
  const { uri } = await files.writeFile({
    path: safeFileName(name),
    data,
    directory,
    recursive: true,
  });
  return uri;
}
