import * as ToggleGroupPrimitive from 'radix-ui/toggle-group';
import { type ReactNode, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { cn } from './cn';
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
  const [highlight, setHighlight] = useState<{ left: number; width: number }>();

  const followChosen = useCallback(() => {
    const chosen = row.current?.querySelector<HTMLElement>('[data-state=on]');
    if (!chosen) return;
    const { offsetLeft: left, offsetWidth: width } = chosen;
    setHighlight((old) => (old?.left === left && old.width === width ? old : { left, width }));
  }, []);
  useLayoutEffect(followChosen);
  useEffect(() => {
    if (!row.current) return;
    const observer = new ResizeObserver(followChosen);
    observer.observe(row.current);
    return () => observer.disconnect();
  }, [followChosen]);

  return (
    <ToggleGroupPrimitive.Root
      ref={row}
      type="single"
      className={cn('relative flex h-control items-center rounded-lg bg-muted p-1', className)}
      {...props}
    >
      {highlight && (
        <span
          aria-hidden
          className="absolute inset-y-1 left-0 rounded-md border bg-background shadow-sm transition-[translate,width] duration-350 ease-spring"
          style={{ width: highlight.width, translate: highlight.left }}
        />
      )}
      {children}
    </ToggleGroupPrimitive.Root>
  );
}
Root.displayName = 'SegmentedControl.Root';

const Item = styled(
  ToggleGroupPrimitive.Item,
  'touch-area relative z-1 inline-flex h-full flex-1 items-center justify-center gap-2 whitespace-nowrap rounded-md px-3 font-medium text-sm transition-colors disabled:pointer-events-none disabled:opacity-50 data-[state=off]:text-muted-foreground data-[state=off]:hover:text-foreground [&_svg]:size-4',
  'SegmentedControl.Item',
);

/** One choice among a few, all of them in sight. */
export const SegmentedControl = { Root, Item };
