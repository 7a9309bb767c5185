import { isNativeApp } from '../../platform/environment';
import type { CameraViewProps } from './camera-view-props';
import { PhoneCameraView } from './phone-camera-view';
import { WebCameraView } from './web-camera-view';

/** Takes one photo and hands it over as a picture of at most 1280 pixels. Fills its dialog. */
export function CameraView({ forceWebCamera = false, ...props }: CameraViewProps) {
  const View = isNativeApp() && !forceWebCamera ? PhoneCameraView : WebCameraView;
  return <View {...props} />;
}
