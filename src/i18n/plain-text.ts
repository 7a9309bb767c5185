/** To whoever searches, "Café" and "cafe" are one word. */
export const plainText = (text: string) =>
  text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
