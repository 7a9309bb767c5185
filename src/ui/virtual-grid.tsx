/*
 * Draws a long list as rows of equal columns and keeps only the rows in or near sight in the DOM.
 * The scroller is the element from the ScrollContainer context if there is one, otherwise the
 * window. Either way useRows prepares the options, the matching virtualizer hook takes them, and
 * Rows draws the result. The ref made in useRows has to end up on the outer div of Rows, because
 * the scroll margin is measured from it.
 */
import { useVirtualizer, useWindowVirtualizer, type Virtualizer } from '@tanstack/react-virtual';
import {
  type ReactNode,
  type RefObject,
  use,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { ScrollContainer } from './scroll-container';

type VirtualGridProps<Item> = {
  items: Item[];
  columns: number;
  /** The height to expect of a row that was not drawn yet. */
  estimateSize: number;
  gap?: number;
  overscan?: number;
  className?: string;
  id?: string;
  /** When it changes, as a search does, the page goes back to the first row. */
  scrollKey?: unknown;
  getItemKey: (item: Item) => string | number;
  renderItem: (item: Item) => ReactNode;
  /** Called as the last row comes near. The caller sees to it that nothing is loaded twice. */
  onNearEnd?: () => void;
};

/** Draws the rows of a long list that are in sight, while the page around it scrolls. */
export function VirtualGrid<Item>(props: VirtualGridProps<Item>) {
  const container = use(ScrollContainer);
  return container ? (
    <GridInElement {...props} container={container} />
  ) : (
    <GridInWindow {...props} />
  );
}

function GridInWindow<Item>(props: VirtualGridProps<Item>) {
  const [grid, options] = useRows(props, null);
  return <Rows {...props} grid={grid} virtualizer={useWindowVirtualizer(options)} />;
}

function GridInElement<Item>({
  container,
  ...props
}: VirtualGridProps<Item> & { container: HTMLElement }) {
  const [grid, options] = useRows(props, container);
  const virtualizer = useVirtualizer({
    ...options,
    getScrollElement: () => container,
    // Starts from where the container already stands, so the first rows picked are those in sight
    // there.
    initialOffset: () => container.scrollTop,
  });
  return <Rows {...props} grid={grid} virtualizer={virtualizer} />;
}

/**
 * Zero or fewer columns count as one, since the row count is a division by this number.
 */
const columnsOf = ({ columns }: { columns: number }) => Math.max(1, columns);

function useRows<Item>(props: VirtualGridProps<Item>, container: HTMLElement | null) {
  const { items, estimateSize, gap = 16, overscan = 3, getItemKey } = props;
  const columns = columnsOf(props);
  const grid = useRef<HTMLDivElement>(null);
  const [scrollMargin, setScrollMargin] = useState(0);

  // What stands above the grid moves it down, and changes with what the grid shows.
  // biome-ignore lint/correctness/useExhaustiveDependencies: measured anew when these change.
  useLayoutEffect(() => {
    if (!grid.current) return;
    const top = grid.current.getBoundingClientRect().top;
    // Adding the scrolled distance makes the margin independent of the scroll position: a grid
    // seen at 100 px after scrolling 400 px gets 500.
    setScrollMargin(
      container
        ? top - container.getBoundingClientRect().top + container.scrollTop
        : top + window.scrollY,
    );
  }, [container, items.length, columns]);

  // The virtualizer counts rows, not items: 10 items in 3 columns make 4 rows, the last with one
  // item.
  const options = {
    count: Math.ceil(items.length / columns),
    estimateSize: () => estimateSize,
    overscan,
    gap,
    scrollMargin,
    // A row goes by the key of its first item, so keys must be unique in the list. With 3 columns,
    // row 2 takes the key of items[6].
    getItemKey: (row: number) => {
      const first = items[row * columns];
      return first === undefined ? row : getItemKey(first);
    },
  };
  return [grid, options] as const;
}

type RowsProps<Item, Container extends Element | Window> = VirtualGridProps<Item> & {
  grid: RefObject<HTMLDivElement | null>;
  virtualizer: Virtualizer<Container, Element>;
};

function Rows<Item, Container extends Element | Window>(props: RowsProps<Item, Container>) {
  // The default gap must match the one in useRows: there it parts the rows, here the columns.
  const {
    grid,
    virtualizer,
    items,
    gap = 16,
    getItemKey,
    renderItem,
    onNearEnd,
    scrollKey,
  } = props;
  const columns = columnsOf(props);
  const rows = virtualizer.getVirtualItems();
  // Row starts include the scroll margin, so it is taken off again to place a row within the grid:
  // 516 less 500 gives 16 px.
  const { count, scrollMargin } = virtualizer.options;

  const lastDrawn = rows.at(-1)?.index;
  useEffect(() => {
    // Overscan rows count as drawn, so this fires before the last row is in sight. An empty list
    // never fires it; a new callback while the end is drawn fires it again.
    if (lastDrawn !== undefined && lastDrawn === count - 1) onNearEnd?.();
  }, [lastDrawn, count, onNearEnd]);

  const lastScrollKey = useRef(scrollKey);
  useEffect(() => {
    // On mount both are equal, so the first run does not scroll.
    if (Object.is(lastScrollKey.current, scrollKey)) return;
    lastScrollKey.current = scrollKey;
    virtualizer.scrollToIndex(0, { align: 'start' });
  }, [scrollKey, virtualizer]);

  return (
    <div ref={grid} id={props.id} className={props.className}>
      <div className="relative w-full" style={{ height: virtualizer.getTotalSize() }}>
        {rows.map((row) => (
          <div
            key={row.key}
            ref={virtualizer.measureElement}
            data-index={row.index}
            className="absolute top-0 left-0 grid w-full"
            style={{
              gap,
              gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`,
              transform: `translateY(${row.start - scrollMargin}px)`,
            }}
          >
            {items.slice(row.index * columns, (row.index + 1) * columns).map((item) => (
              <div key={getItemKey(item)}>{renderItem(item)}</div>
            ))}
          </div>
        ))}
      </div>
    </div>
  );
}
