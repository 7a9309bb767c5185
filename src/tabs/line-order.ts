import type { TabItem } from './tab';

type Line = Pick<TabItem, 'id' | 'createdAt'>;

/** As they were ordered, so that the newest is always found at the end. */
export const byOrderTime = (a: Line, b: Line) =>
  Number(a.createdAt ?? 0) - Number(b.createdAt ?? 0) || (a.id < b.id ? -1 : 1);
