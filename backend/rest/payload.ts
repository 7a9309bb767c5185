import { Refusal } from '../http/answers';

/** Rows to write. They stay the text that was sent: a number must not lose digits on its way. */
export interface Payload {
  json: string;
  columns: string[];
}

const refuse = (message: string) => new Refusal(400, { code: 'PGRST102', message });

export function parseJson(body: Buffer): unknown {
  try {
    return JSON.parse(body.toString());
  } catch {
    throw refuse('Empty or invalid json');
  }
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** `columns` lists what to take; otherwise all rows must have the same keys. */
export function parsePayload(body: Buffer, columns?: string[]): Payload {
  const parsed = parseJson(body);
  const rows: unknown[] = Array.isArray(parsed) ? parsed : [parsed];
  if (!rows.every(isRecord)) throw refuse('All rows must be JSON objects');
  const json = Array.isArray(parsed) ? body.toString() : `[${body}]`;
  if (columns) return { json, columns };
  const keys = Object.keys(rows[0] ?? {});
  const isUniform = rows.every(
    (row) => Object.keys(row).length === keys.length && keys.every((key) => key in row),
  );
  if (!isUniform) throw refuse('All object keys must match');
  return { json, columns: keys };
}
