/*
 * Frames a titled group in a card whose single column may shrink below its content's width, and
 * sets small samples in wrapping lines.
 */
import type { ReactNode } from 'react';

export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className="@container grid min-w-0 grid-cols-[minmax(0,1fr)] content-start gap-4 rounded-lg border bg-card p-4">
      <h2 className="font-semibold text-sm">{title}</h2>
      {children}
    </section>
  );
}

export const Row = ({ children }: { children: ReactNode }) => (
  <div className="flex flex-wrap items-center gap-3">{children}</div>
);
