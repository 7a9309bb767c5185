/** The frame that every place to type or choose in shares. */
export const fieldLook =
  'flex w-full rounded-md border border-input bg-card px-3 py-2 text-ellipsis font-normal placeholder:text-muted-foreground focus-visible:outline-offset-0 disabled:cursor-not-allowed disabled:opacity-50 aria-invalid:border-destructive';
