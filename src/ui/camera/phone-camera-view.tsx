import { Camera } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { notify } from '../notify';
import { CameraButtons } from './camera-buttons';
import type { CameraViewProps } from './camera-view-props';
import { choosePhonePicture, isCaptureCancelled, takePhonePhoto } from './phone-camera';

/** In the phone apps: the phone's own camera and photo library. */
export function PhoneCameraView({ onCapture, allowUpload = false, ...buttons }: CameraViewProps) {
  const translator = useTranslator();

  const hand =
    (getPicture: () => Promise<Blob>, source: string, complaint: 'cameraError' | 'uploadError') =>
    async () => {
      try {
        onCapture(await getPicture());
      } catch (error) {
        if (isCaptureCancelled(error)) return;
        console.error(`Native ${source} error:`, error);
        notify.error(translator('Global.error'), {
          description: translator(`Tabs.${complaint}`),
        });
      }
    };

  return (
    <div className="flex min-h-0 grow flex-col gap-4">
      <div className="flex min-h-48 grow flex-col items-center justify-center gap-3 rounded-lg border border-dashed p-6 text-center text-muted-foreground text-sm">
        <Camera aria-hidden className="size-10" />
        {translator('Tabs.nativeCameraHint')}
      </div>
      <CameraButtons
        {...buttons}
        onCapture={hand(takePhonePhoto, 'camera', 'cameraError')}
        onUpload={allowUpload ? hand(choosePhonePicture, 'gallery', 'uploadError') : undefined}
      />
    </div>
  );
}
