import type { ReactNode } from 'react';

type MessageCardProps = { title: string; description: string; children: ReactNode };

/** Says in the middle of the screen why there is no page, and offers the ways out. */
export function MessageCard({ title, description, children }: MessageCardProps) {
  return (
    <div className="flex grow items-center justify-center p-4">
      <section className="grid w-full max-w-md gap-4 rounded-xl border bg-card p-6 shadow-sm">
        <div className="grid gap-1.5">
          <h1 className="font-semibold text-xl tracking-tight">{title}</h1>
          <p className="text-muted-foreground text-sm">{description}</p>
        </div>
        <div className="flex flex-wrap gap-2">{children}</div>
      </section>
    </div>
  );
}
