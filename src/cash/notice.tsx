import type { ReactNode } from 'react';

/** Something to know before the money is counted or recorded. */
export const Notice = ({ children }: { children: ReactNode }) => (
  <p className="rounded-md bg-warning/12 px-3 py-2 text-sm text-warning">{children}</p>
);
