import type { Provider } from '../products/product';

/** What a product and an ingredient have in common. */
export type Article = {
  id: string;
  name: string;
  stock: number;
  /** Nobody ever said how much there is: then it can't be gone. */
  isNeverCounted?: boolean;
  minimumStockLevel?: number;
  /** Its stock is not counted. */
  avoidTracking?: boolean;
  /** It has none of its own: its ingredients have. */
  isComposite?: boolean;
  sku?: string;
  notes?: string | null;
  providerId?: string | null;
  provider?: Provider;
};

export const isTracked = ({ avoidTracking, isComposite }: Article) =>
  !avoidTracking && !isComposite;

const isCounted = (article: Article) => isTracked(article) && !article.isNeverCounted;

export const isOutOfStock = (article: Article) => isCounted(article) && article.stock <= 0;

/** Without a minimum, or with one of 0, an article is never low. */
export const isLowOnStock = (article: Article) =>
  isCounted(article) &&
  Boolean(article.minimumStockLevel) &&
  article.stock <= Number(article.minimumStockLevel);
