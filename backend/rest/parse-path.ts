import type { ColumnPath } from './query';
import type { Scanner } from './scanner';

/** `name`, or a way into a JSON column: `address->lines->>0` */
export function columnPath(scanner: Scanner): ColumnPath {
  const column = scanner.name();
  const keys: string[] = [];
  let asText = false;
  while (!asText && scanner.skip('->')) {
    asText = scanner.skip('>');
    keys.push(scanner.name());
  }
  return { column, keys, asText };
}
