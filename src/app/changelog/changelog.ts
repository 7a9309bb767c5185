/**
 * Sorts the Markdown of the changelog into one entry for each version, with its changes by kind.
 * The parser goes through the lines once and remembers the version and kind it is in; a line with
 * a dash goes there, and is dropped while either is missing.
 */
export interface ChangelogEntry {
  version: string;
  date?: string;
  added: string[];
  changed: string[];
  fixed: string[];
  removed: string[];
}

export const CHANGE_KINDS = ['added', 'changed', 'fixed', 'removed'] as const;

export type ChangeKind = (typeof CHANGE_KINDS)[number];

const VERSION_HEADING = /^##\s+\[(\d+\.\d+\.\d+)\](?:\s+-\s+(.+))?/;
/**
 * Nothing is asked of what follows the word, so "### ADDED today" counts as `added`.
 */
const KIND_HEADING = /^###\s+(added|changed|fixed|removed)/i;

/** A heading of another kind ends nothing: its lines stay with the kind before it. */
export function parseChangelog(text: string): Map<string, ChangelogEntry> {
  const entries = new Map<string, ChangelogEntry>();
  let entry: ChangelogEntry | undefined;
  let kind: ChangeKind | undefined;

  // Trimming removes the "\r" of Windows line ends and the indent, so a nested "- Salas" becomes a
  // change of its own.
  for (const line of text.split('\n').map((line) => line.trim())) {
    const [, version, date] = VERSION_HEADING.exec(line) ?? [];
    const heading = KIND_HEADING.exec(line)?.[1]?.toLowerCase();
    if (version) {
      entry = { version, date, added: [], changed: [], fixed: [], removed: [] };
      entries.set(version, entry);
      // Otherwise lines before the first heading of this version would go under the last kind of
      // the version above.
      kind = undefined;
    } else if (heading) {
      kind = CHANGE_KINDS.find((known) => known === heading);
    } else if (entry && kind && line.startsWith('-')) {
      const change = line.slice(1).trim();
      if (change) entry[kind].push(change);
    }
  }
  return entries;
}

export const hasChangelogChanges = (entry: ChangelogEntry | undefined) =>
  entry !== undefined && CHANGE_KINDS.some((kind) => entry[kind].length > 0);
