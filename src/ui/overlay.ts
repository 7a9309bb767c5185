/** The backdrop that every modal overlay dims the page with. */
export const backdrop =
  'fixed inset-0 z-50 bg-scrim data-[state=open]:animate-in data-[state=closed]:animate-out data-[state=open]:fade-in-0 data-[state=closed]:fade-out-0';

// Centred by margins, not by a transform, which would blur text and catch fixed children.
export const centredPanel =
  'fixed inset-0 z-50 m-auto grid h-fit grid-cols-1 max-h-dvh w-full max-w-lg gap-4 overflow-y-auto border bg-card p-6 text-card-foreground shadow-lg outline-none sm:rounded-xl';

/** For what needs room: terms to read, a camera. Goes with `centredPanel`. */
export const nearlyFullScreen =
  'h-[calc(100dvh-2rem)] w-[calc(100vw-2rem)] max-w-7xl 2xl:h-[85dvh]';

export const fade =
  'duration-100 data-[state=open]:animate-in data-[state=closed]:animate-out data-[state=open]:fade-in-0 data-[state=closed]:fade-out-0';

export const overlayHeader = 'flex flex-col text-center sm:text-left';

export const overlayFooter = 'flex flex-col-reverse gap-2 sm:flex-row sm:justify-end';
