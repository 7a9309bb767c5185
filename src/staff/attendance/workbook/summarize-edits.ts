import type { AttendanceMark } from '../attendance-log';

export interface LabelledMark {
  label: string;
  mark: AttendanceMark | null;
}

/** Who changed which marks and why, a line for each reason: "Clock in, Clock out — Ana: forgot". */
export function summarizeMarkEdits(entries: LabelledMark[], unknownName: string): string[] {
  const seen = new Set<string>();
  const labels = new Map<string, Set<string>>();
  for (const { label, mark } of entries) {
    if (!mark?.editedBy || seen.has(mark.id)) continue;
    seen.add(mark.id);
    const note = mark.editNote?.trim();
    const text = `${mark.editedByName || unknownName}${note ? `: ${note}` : ''}`;
    labels.set(text, (labels.get(text) ?? new Set()).add(label));
  }
  return [...labels].map(([text, group]) => `${[...group].join(', ')} — ${text}`);
}
