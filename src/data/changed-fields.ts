const written = (value: unknown) => JSON.stringify(value ?? null);

/**
 * What somebody changed of a record. The rest stays out of the write: a colleague may have changed it.
 * Emptied, a field that held nothing is the same.
 */
export const changedFields = <Fields extends object>(fields: Fields, before: Fields) =>
  Object.fromEntries(
    Object.entries(fields).filter(
      ([name, value]) => written(value) !== written(before[name as keyof Fields]),
    ),
  ) as Partial<Fields>;
