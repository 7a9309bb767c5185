import { fitCaptureToMaxSize } from './capture-picture';

type PluginPicture = { base64String?: string; format?: string };

declare module '../../platform/shells' {
  interface PhonePlugins {
    Camera?: {
      requestPermissions: () => Promise<unknown>;
      takePhoto: (options: PictureOptions) => Promise<PluginPicture>;
      chooseFromLibrary: (options: PictureOptions) => Promise<PluginPicture>;
    };
  }
}

type PictureOptions = { quality: number; width: number; correctOrientation: boolean };

const OPTIONS: PictureOptions = { quality: 85, width: 1280, correctOrientation: true };

const CANCEL_CODES = ['TAKE_PHOTO_CANCELLED', 'CHOOSE_MEDIA_CANCELLED'];

/** The person went back without a picture; nothing went wrong. */
export function isCaptureCancelled(error: unknown) {
  if (typeof error !== 'object' || error === null) return false;
  const code = 'code' in error ? String(error.code) : '';
  const message = 'message' in error ? String(error.message) : '';
  return CANCEL_CODES.includes(code) || /cancel/i.test(message);
}

function cameraPlugin() {
  const plugin = globalThis.phoneShell?.plugins.Camera;
  if (!plugin) throw new Error('This app has no camera plugin');
  return plugin;
}

export function base64ToBlob(text: string, type: string) {
  const bytes = Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
  return new Blob([bytes], { type });
}

function toPicture({ base64String, format }: PluginPicture, source: string) {
  if (!base64String) throw new Error(`Empty image from ${source}`);
  const type = format === 'png' ? 'image/png' : 'image/jpeg';
  return fitCaptureToMaxSize(base64ToBlob(base64String, type));
}

export async function takePhonePhoto() {
  const plugin = cameraPlugin();
  await plugin.requestPermissions();
  return toPicture(await plugin.takePhoto(OPTIONS), 'camera');
}

export const choosePhonePicture = async () =>
  toPicture(await cameraPlugin().chooseFromLibrary(OPTIONS), 'gallery');
