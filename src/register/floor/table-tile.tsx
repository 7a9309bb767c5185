import { Ellipsis, User } from 'lucide-react';
import { memo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { buttonVariants } from '../../ui/button';
import { cn } from '../../ui/cn';
import { TABLE_TILE_HEIGHT, TABLE_TILE_WIDTH } from './floor-geometry';
import { TableGraphic } from './table-graphic';
import type { TableTileSummary } from './table-occupancy';

type TableTileProps = TableTileSummary & {
  tableId: string;
  x: number;
  y: number;
  isSelected?: boolean;
  /** Held long enough: let go, it opens its menu. */
  isArmed?: boolean;
  isMenuOpen?: boolean;
  /** Tables are being moved about, not served. */
  isEditable?: boolean;
  isDragging?: boolean;
};

/** A table on the floor. The floor itself hears the taps, once for all tables. */
export const TableTile = memo((props: TableTileProps) => {
  const { tableId, x, y, isOccupied, isArmed = false, isEditable, isDragging } = props;
  const translator = useTranslator();
  return (
    <li
      data-table-id={tableId}
      data-x={x}
      data-y={y}
      className={cn(
        'absolute top-0 left-0',
        isEditable && 'cursor-grab touch-none',
        isDragging && 'z-1 cursor-grabbing',
      )}
      style={{
        width: TABLE_TILE_WIDTH,
        height: TABLE_TILE_HEIGHT,
        transform: `translate(${x}px, ${y}px)`,
      }}
    >
      <button
        type="button"
        data-table-button
        tabIndex={isEditable ? -1 : undefined}
        className={cn(
          'group absolute inset-0 select-none rounded-xl outline-none [-webkit-touch-callout:none]',
          isEditable ? 'pointer-events-none' : 'active:scale-97',
          isArmed && 'scale-104! transition-[scale]',
          isOccupied && 'text-white',
        )}
      >
        <TableGraphic
          isOccupied={isOccupied}
          seatedChairs={props.seatedChairs}
          isRinged={props.isSelected || isArmed}
        />
        <TileTexts {...props} />
      </button>
      {!isEditable && (
        <button
          type="button"
          data-table-options
          aria-haspopup="menu"
          aria-expanded={props.isMenuOpen}
          aria-label={`${translator('TablesView.tableOptions')}: ${props.displayName}`}
          className={cn(
            buttonVariants({ variant: isOccupied ? 'secondary' : 'default' }),
            'absolute -top-0.5 left-[83px] size-6 rounded-full p-0 shadow-sm after:hidden',
          )}
        >
          <Ellipsis />
        </button>
      )}
    </li>
  );
});

/** The texts share the table's top: one line in the middle, or two around it. */
function TileTexts({ displayName, nameFontSize: size, label, guests }: TableTileSummary) {
  const translator = useTranslator();
  const top = label ? 21 + (37 - (size + 17)) / 2 : 7 + (56 - size) / 2;
  return (
    <>
      <span
        className="absolute inset-x-2 truncate text-center font-bold"
        style={{ top: top - 3, fontSize: size, lineHeight: `${size + 6}px` }}
      >
        {displayName}
      </span>{' '}
      {label && (
        <span
          className="absolute inset-x-2 truncate text-center font-bold text-[11px] leading-[14px] opacity-75"
          style={{ top: top + size + 3 }}
        >
          {label}
        </span>
      )}{' '}
      {guests > 0 && (
        <span
          title={translator('Tabs.partySize')}
          className="absolute top-[13px] left-[9px] flex items-center gap-0.5 text-[10px] leading-none"
        >
          <User className="size-2.5" />
          {guests}
        </span>
      )}
    </>
  );
}
