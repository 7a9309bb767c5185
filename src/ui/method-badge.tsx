import type { ReactNode } from 'react';

/** A payment method in its own colour, darkened until white can be read on every one of them. */
export const MethodBadge = ({ color, children }: { color: string; children: ReactNode }) => (
  <span
    style={{ backgroundColor: `color-mix(in srgb, ${color}, black 35%)` }}
    className="inline-flex w-fit items-center whitespace-nowrap rounded-full px-2 py-0.5 font-medium text-white text-xs"
  >
    {children}
  </span>
);
