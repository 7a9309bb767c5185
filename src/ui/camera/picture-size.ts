export type Size = { width: number; height: number };

/** Width to height of the portrait that the preview shows. */
export const CAPTURE_ASPECT_RATIO = 3 / 4;
export const MAX_CAPTURE_DIMENSION = 1280;

/** The middle of a picture, as large as the portrait allows. */
export function centerCropRect({ width, height }: Size, ratio = CAPTURE_ASPECT_RATIO) {
  const isWide = width / height > ratio;
  const crop = isWide ? { width: height * ratio, height } : { width, height: width / ratio };
  return { ...crop, x: (width - crop.width) / 2, y: (height - crop.height) / 2 };
}

/** Smaller where a side is too long; never larger. */
export function scaleToMaxDimension({ width, height }: Size, limit = MAX_CAPTURE_DIMENSION): Size {
  const scale = Math.min(1, limit / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}
