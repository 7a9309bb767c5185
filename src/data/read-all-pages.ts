/** The backend never answers with more rows than this, and doesn't say that it left some out. */
const PAGE_SIZE = 1000;

/** Reads a whole list, whatever its length. The order must be complete: end it with the id. */
export async function readAllPages<Row>(
  readPage: (
    from: number,
    to: number,
  ) => { throwOnError: () => PromiseLike<{ data: Row[] | null }> },
): Promise<Row[]> {
  const rows: Row[] = [];
  for (;;) {
    const { data } = await readPage(rows.length, rows.length + PAGE_SIZE - 1).throwOnError();
    const page = data ?? [];
    rows.push(...page);
    if (page.length < PAGE_SIZE) return rows;
  }
}
