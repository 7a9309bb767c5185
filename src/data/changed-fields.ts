/** What somebody changed of a record. The rest stays out of the write: a colleague may have changed it. */
export const changedFields = <Fields extends object>(fields: Fields, before: Fields) =>
  Object.fromEntries(
    Object.entries(fields).filter(
      ([name, value]) => JSON.stringify(value) !== JSON.stringify(before[name as keyof Fields]),
    ),
  ) as Partial<Fields>;
