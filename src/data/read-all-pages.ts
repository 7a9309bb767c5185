/** The backend never answers with more rows than this, and doesn't say that it left some out. */
const PAGE_SIZE = 1000;

/** Reads a whole list, whatever its length. The order must be complete: end it with the id. */
export async function readAllPages<Row>(
  readPage: (from: number, to: number) => PromiseLike<{ data: Row[] | null; error: unknown }>,
): Promise<Row[]> {
  const rows: Row[] = [];
  for (;;) {
    const { data, error } = await readPage(rows.length, rows.length + PAGE_SIZE - 1);
    if (error) throw error;
    const page = data ?? [];
    rows.push(...page);
    if (page.length < PAGE_SIZE) return rows;
  }
}
