import type { Database } from './database.types';

/** A row of a table as the backend sends it. */
export type Row<Table extends keyof Database['public']['Tables']> =
  Database['public']['Tables'][Table]['Row'];

/** Every row has its times; older columns merely don't insist on them. */
export const readTime = (stored: string | null) => new Date(stored ?? 0);
