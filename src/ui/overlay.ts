/** The backdrop that every modal overlay dims the page with. */
export const backdrop =
  'fixed inset-0 z-50 bg-scrim data-[state=open]:animate-in data-[state=closed]:animate-out data-[state=open]:fade-in-0 data-[state=closed]:fade-out-0';

/**
 * In the middle of the screen, on phones at its bottom, near the thumb. Placed by margins, not by a
 * transform, which would blur text and catch fixed children. Its rows are as high as their content, or
 * Safari would first stretch them over the whole screen, and shrink them under the finger.
 */
export const panel =
  'fixed inset-0 top-banner z-50 m-auto grid h-fit content-start max-h-[calc(100dvh-var(--banner-height))] w-full max-w-lg grid-cols-1 gap-4 overflow-y-auto rounded-t-2xl border bg-card p-6 pb-[max(1.5rem,env(safe-area-inset-bottom))] text-card-foreground shadow-lg outline-none max-md:mb-0 max-md:max-w-none max-md:border-x-0 max-md:border-b-0 md:w-[calc(100%-3rem)] md:rounded-xl';

/** For what needs room: terms to read, a camera. Goes with `panel`. */
export const nearlyFullScreen = 'h-[calc(100dvh-2rem)] max-w-7xl 2xl:h-[85dvh]';

export const fade =
  'duration-100 data-[state=open]:animate-in data-[state=closed]:animate-out data-[state=open]:fade-in-0 data-[state=closed]:fade-out-0';

export const overlayHeader = 'flex flex-col';

export const overlayFooter = 'flex flex-col-reverse gap-2 sm:flex-row sm:justify-end';
