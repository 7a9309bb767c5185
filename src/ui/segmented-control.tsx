import * as ToggleGroupPrimitive from 'radix-ui/toggle-group';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { cn } from './cn';
import { saveOnEnter } from './on-enter';
import { styled } from './styled';

type SegmentedControlProps = {
  value: string;
  /** Pressing the chosen segment reports an empty text: leave the choice as it is. */
  onValueChange: (value: string) => void;
  disabled?: boolean;
  className?: string;
  children: ReactNode;
  id?: string;
  'aria-label'?: string;
  'aria-labelledby'?: string;
};

function Root({ className, children, ...props }: SegmentedControlProps) {
  const row = useRef<HTMLDivElement>(null);
  const highlight = useRef<HTMLSpanElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another value is another chosen segment.
  useLayoutEffect(() => {
    const chosen = row.current?.querySelector<HTMLElement>('[data-state=on]');
    if (!chosen || !row.current) return;
    // Hears of both before they are first painted. To measure here would lay out the page twice.
    const observer = new ResizeObserver(() => {
      if (!highlight.current) return;
      // Hidden until it has its place, it does not slide there from the edge.
      highlight.current.hidden = false;
      highlight.current.style.width = `${chosen.offsetWidth}px`;
      highlight.current.style.translate = `${chosen.offsetLeft}px`;
    });
    observer.observe(row.current);
    observer.observe(chosen);
    return () => observer.disconnect();
  }, [props.value]);

  return (
    <ToggleGroupPrimitive.Root
      ref={row}
      type="single"
      className={cn('relative flex h-control items-center rounded-lg bg-muted p-1', className)}
      onKeyDown={saveOnEnter}
      {...props}
    >
      <span
        ref={highlight}
        aria-hidden
        hidden
        className="absolute inset-y-1 left-0 rounded-md border bg-background shadow-sm transition-[translate,width] duration-350 ease-spring"
      />
      {children}
    </ToggleGroupPrimitive.Root>
  );
}
Root.displayName = 'SegmentedControl.Root';

const Item = styled(
  ToggleGroupPrimitive.Item,
  'touch-area relative z-1 inline-flex h-full flex-1 items-center justify-center gap-2 whitespace-nowrap rounded-md px-3 font-medium text-sm disabled:pointer-events-none disabled:opacity-50 data-[state=off]:text-muted-foreground data-[state=off]:hover:text-foreground [&_svg]:size-4',
  'SegmentedControl.Item',
);

/** One choice among a few, all of them in sight. */
export const SegmentedControl = { Root, Item };
