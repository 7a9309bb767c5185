import type { ReactNode } from 'react';

/** Settings of one subject, its name beside them or above. Groups stand in one Panel, with lines between. */
export const SettingGroup = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="grid @2xl:grid-cols-[11rem_minmax(0,1fr)] grid-cols-[minmax(0,1fr)] gap-x-5 gap-y-3 border-t py-4 last:pb-0">
    <h3 className="font-semibold text-sm">{title}</h3>
    <div className="grid min-w-0 gap-4">{children}</div>
  </section>
);
