/** What somebody changed of a record. The rest stays out of the write: a colleague may have changed it. */
export const changedColumns = <Columns extends object>(columns: Columns, before: Columns) =>
  Object.fromEntries(
    Object.entries(columns).filter(
      ([name, value]) => JSON.stringify(value) !== JSON.stringify(before[name as keyof Columns]),
    ),
  ) as Partial<Columns>;
