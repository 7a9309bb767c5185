import { Camera, ImageUp } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../button';
import type { CameraViewProps } from './camera-view-props';

type CameraButtonsProps = Pick<
  CameraViewProps,
  'onCancel' | 'isProcessing' | 'captureLabel' | 'processingLabel'
> & {
  /** Only where a picture can be chosen instead. */
  onUpload?: () => void;
  onCapture: () => void;
  isReady?: boolean;
};

export function CameraButtons({
  onUpload,
  onCancel,
  onCapture,
  isProcessing = false,
  isReady = true,
  captureLabel,
  processingLabel,
}: CameraButtonsProps) {
  const translator = useTranslator();
  return (
    <div className="flex flex-col-reverse gap-2 sm:flex-row sm:justify-end">
      {onUpload && (
        <Button variant="outline" disabled={isProcessing} onClick={onUpload}>
          <ImageUp />
          {translator('Tabs.uploadPhoto')}
        </Button>
      )}
      <Button variant="outline" disabled={isProcessing} onClick={onCancel}>
        {translator('Global.cancel')}
      </Button>
      <Button disabled={isProcessing || !isReady} onClick={onCapture}>
        <Camera />
        {isProcessing
          ? (processingLabel ?? translator('Tabs.capturing'))
          : (captureLabel ?? translator('Tabs.capturePhoto'))}
      </Button>
    </div>
  );
}
