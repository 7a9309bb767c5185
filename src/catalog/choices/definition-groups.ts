import type { Row } from '../../data/rows';
import { generateUuid } from '../../platform/uuid';
import type { SelectionMode } from './promotion';
import { byId } from './selections';

/** What a group of a bundle and one of a configurable product have in common. */
type GroupRow = Pick<Row<'product_promotion_groups'>, 'id' | 'mode' | 'required_units' | 'label'>;

export const mapGroupRow = (row: GroupRow) => ({
  id: row.id,
  mode: row.mode,
  requiredUnits: row.required_units,
  label: row.label ?? undefined,
});

export const mapSortedById = <Row extends { id: string }, Part>(
  rows: readonly Row[],
  map: (row: Row) => Part,
) => rows.toSorted(byId).map(map);

export type GroupInput<Option> = {
  mode: SelectionMode;
  requiredUnits: number;
  label?: string;
  options: readonly Option[];
};

/** Groups and options are read in the order of their ids: these keep the order of the editor. */
const withOrderedIds = <Part extends object>(parts: readonly Part[]) => {
  const ids = parts.map(() => generateUuid()).sort();
  return parts.map((part, index) => ({ ...part, id: ids[index] }));
};

export const toGroupColumns = <Option>(
  groups: readonly GroupInput<Option>[],
  toOptionColumns: (option: Option) => object,
) =>
  withOrderedIds(
    groups.map(({ mode, requiredUnits, label, options }) => ({
      mode,
      required_units: requiredUnits,
      label: label ?? null,
      options: withOrderedIds(options.map(toOptionColumns)),
    })),
  );
