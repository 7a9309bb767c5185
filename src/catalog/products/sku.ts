export const SKU_MAX_LENGTH = 50;

/** SKUs are compared without regard to case and surrounding blanks. */
export const normalizeSku = (sku?: string | null) => sku?.trim().toLowerCase() ?? '';

/** What to write: nothing when no SKU was given, null when it was emptied. */
export const skuPayload = (sku?: string) => (sku === undefined ? {} : { sku: sku.trim() || null });
