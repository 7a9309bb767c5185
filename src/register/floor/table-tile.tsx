import { Ellipsis, User } from 'lucide-react';
import { memo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { getTableShortName } from '../../tabs/tables/floor-table';
import { cn } from '../../ui/cn';
import { TABLE_TILE_WIDTH } from './floor-geometry';
import { drawnAt, type FloorView, SMALL_ZOOM } from './floor-view';
import { TableGraphic } from './table-graphic';
import type { TableTileSummary } from './table-occupancy';

type TableTileProps = TableTileSummary & {
  tableId: string;
  positionX: number;
  positionY: number;
  view: FloorView;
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
  const { tableId, positionX, positionY, view, isOccupied, isArmed = false, isEditable } = props;
  const translator = useTranslator();
  const { x, y } = drawnAt(view, props);
  // On the screen as large as a fingertip, if the table is.
  const buttonSize = Math.min(isEditable ? 40 : 30, 40 / view.zoom);
  return (
    <li
      data-table-id={tableId}
      data-x={positionX}
      data-y={positionY}
      className={cn(
        'absolute top-0 left-0 origin-top-left',
        isEditable && 'cursor-grab touch-none',
        props.isDragging && 'z-1 cursor-grabbing',
      )}
      style={{
        width: TABLE_TILE_WIDTH,
        height: view.tableHeight,
        transform: `translate(${x}px, ${y}px) scale(${view.zoom})`,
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
          height={view.tableHeight}
          isOccupied={isOccupied}
          seatedChairs={props.seatedChairs}
          isRinged={props.isSelected || isArmed}
        />
        <TileTexts {...props} />
      </button>
      <button
        type="button"
        data-table-options
        aria-haspopup="menu"
        aria-expanded={props.isMenuOpen}
        aria-label={`${translator('TablesView.tableOptions')}: ${props.displayName}`}
        className={cn(
          'absolute -top-2 -right-1 rounded-md text-muted-foreground hover:text-foreground aria-expanded:text-foreground',
          // No thumb would find it. Held, the table opens the same menu.
          !isEditable && buttonSize * view.zoom < 21 && 'pointer-events-none opacity-0',
        )}
        style={{ width: buttonSize, height: buttonSize }}
      >
        <Ellipsis className="absolute top-0.5 right-1 size-3.5" />
      </button>
    </li>
  );
});

/** Who sits there is read from afar, the table's own name from nearby; of a free table its name. */
function TileTexts(props: TableTileProps) {
  const { displayName, nameFontSize, label, guests, view, isEditable } = props;
  const isSmall = view.zoom < SMALL_ZOOM;
  // Where there is little room, "Mesa 12" is only said, and "12" is shown.
  const shown = isSmall ? getTableShortName({ name: displayName, number: 0 }) : displayName;
  // A small table has a place for them beside a number only, and none while it is moved about.
  const hasGuests = guests > 0 && (!isSmall || (!isEditable && shown.length < 4));
  if (!label) {
    return (
      <span className="absolute inset-2 grid place-items-center">
        <TableName name={displayName} shown={shown} size={isSmall ? 36 : nameFontSize} />{' '}
        {hasGuests && (
          <Guests guests={guests} isSmall={isSmall} className="absolute top-1.5 left-1" />
        )}
      </span>
    );
  }
  return (
    <span className="absolute inset-x-2 inset-y-3 flex flex-col leading-[1.1]">
      <span className={cn('flex items-center gap-1 px-0.5', hasGuests && 'justify-between')}>
        <TableName
          name={displayName}
          shown={shown}
          size={isSmall ? 24 : Math.min(13, 96 / displayName.length)}
        />{' '}
        {hasGuests && <Guests guests={guests} isSmall={isSmall} />}
      </span>{' '}
      <span
        className="my-auto line-clamp-2 font-bold"
        style={{ fontSize: Math.max(11, Math.min(22, ...label.split(/\s+/).map(getFittingSize))) }}
      >
        {label}
      </span>
    </span>
  );
}

/** Of a text that is as wide as a table's top. */
const getFittingSize = ({ length }: string) => 132 / length;

type TableNameProps = { name: string; shown: string; size: number };

function TableName({ name, shown, size }: TableNameProps) {
  const fontSize = Math.min(size, getFittingSize(shown));
  return (
    <span className="min-w-0 max-w-full truncate font-bold" style={{ fontSize }}>
      {shown !== name && <span className="sr-only">{name.slice(0, -shown.length)}</span>}
      {shown}
    </span>
  );
}

type GuestsProps = { guests: number; isSmall: boolean; className?: string };

function Guests({ guests, isSmall, className }: GuestsProps) {
  const translator = useTranslator();
  return (
    <span
      title={translator('Tabs.partySize')}
      className={cn(
        'flex items-center gap-0.5 leading-none',
        isSmall ? 'text-[16px]' : 'text-[11px]',
        className,
      )}
    >
      <User className="size-[0.9em]" />
      {guests}
    </span>
  );
}
