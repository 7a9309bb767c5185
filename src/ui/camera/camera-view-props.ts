import type { FacingMode } from './use-camera-stream';

export type CameraViewProps = {
  onCapture: (picture: Blob) => void;
  onCancel: () => void;
  /** There is no live picture to be had, as on pages that were not opened over HTTPS. */
  onUnavailable?: () => void;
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
