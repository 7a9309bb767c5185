import { isNativeApp } from '../../platform/environment';
import { PhoneCameraView } from './phone-camera-view';
import type { FacingMode } from './use-camera-stream';
import { WebCameraView } from './web-camera-view';

export type CameraViewProps = {
  onCapture: (picture: Blob) => void;
  onCancel: () => void;
  /** The picture before is still being dealt with. */
  isProcessing?: boolean;
  /** "user" is the camera beside the screen. */
  facingMode?: FacingMode;
  /** Offers to choose a picture instead of taking one. */
  allowUpload?: boolean;
  captureLabel?: string;
  processingLabel?: string;
  /** Keeps the preview in the page, also in the phone apps. */
  forceWebCamera?: boolean;
};

/** Takes one photo and hands it over as a picture of at most 1280 pixels. Fills its dialog. */
export function CameraView({ forceWebCamera = false, ...props }: CameraViewProps) {
  const View = isNativeApp() && !forceWebCamera ? PhoneCameraView : WebCameraView;
  return <View {...props} />;
}
