import { centerCropRect, type Size, scaleToMaxDimension } from './picture-size';

const CAPTURE_JPEG_QUALITY = 0.9;

const canvasToJpegBlob = (canvas: HTMLCanvasElement) =>
  new Promise<Blob>((resolve, reject) => {
    canvas.toBlob(
      (blob) => (blob ? resolve(blob) : reject(new Error('Failed to create blob'))),
      'image/jpeg',
      CAPTURE_JPEG_QUALITY,
    );
  });

function drawJpeg(picture: CanvasImageSource, from: Size & { x: number; y: number }, to: Size) {
  const canvas = document.createElement('canvas');
  canvas.width = to.width;
  canvas.height = to.height;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('Could not get canvas context');
  context.drawImage(picture, from.x, from.y, from.width, from.height, 0, 0, to.width, to.height);
  return canvasToJpegBlob(canvas);
}

/** What the preview shows at this moment. */
export async function captureVideoFrame(video: HTMLVideoElement): Promise<Blob> {
  const size = { width: video.videoWidth, height: video.videoHeight };
  if (!size.width || !size.height) throw new Error('Video stream is not ready');
  const crop = centerCropRect(size);
  return drawJpeg(video, crop, scaleToMaxDimension(crop));
}

/** Makes a large picture smaller. One that can't be changed goes as it is: a large proof is a proof. */
export async function fitCaptureToMaxSize(picture: Blob): Promise<Blob> {
  let image: ImageBitmap;
  try {
    image = await createImageBitmap(picture);
  } catch (error) {
    console.warn('Could not decode capture for resizing; sending as-is', error);
    return picture;
  }
  try {
    const size = scaleToMaxDimension(image);
    if (picture.type === 'image/jpeg' && size.width === image.width) return picture;
    return await drawJpeg(image, { x: 0, y: 0, width: image.width, height: image.height }, size);
  } catch (error) {
    console.warn('Could not resize capture; sending as-is', error);
    return picture;
  } finally {
    image.close();
  }
}
