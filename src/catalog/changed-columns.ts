/** What staff changed in a record. The rest may have been changed on another device since it was opened. */
export const changedColumns = <Columns extends object>(columns: Columns, opened: Columns) => {
  const before = new Map<string, unknown>(Object.entries(opened));
  return Object.fromEntries(
    Object.entries(columns).filter(
      ([name, value]) => JSON.stringify(value) !== JSON.stringify(before.get(name)),
    ),
  ) as Partial<Columns>;
};
