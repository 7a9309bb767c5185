/** On the corner of a button: how many things wait behind it. */
export const CountBadge = ({ count }: { count: number }) =>
  count > 0 && (
    <span className="absolute -top-1.5 -right-1.5 grid h-5 min-w-5 place-items-center rounded-full bg-destructive px-1 text-destructive-foreground text-xs">
      {count}
    </span>
  );
