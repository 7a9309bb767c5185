export type ChatInline = {
  kind: 'text' | 'bold' | 'italic' | 'code' | 'link';
  text: string;
  address?: string;
};

const MARKS = /(\*\*[^*]+\*\*|\*[^*\n]+\*|_[^_\n]+_|`[^`\n]+`|\[[^\]\n]+\]\(https?:\/\/[^)\s]+\))/;

const isTight = (text: string) => text.trim() === text;

/** A mark that means nothing where it stands is shown as it was written. */
export function parseChatInline(text: string): ChatInline[] {
  const pieces = text.split(MARKS);
  return pieces.flatMap((piece, index): ChatInline[] => {
    if (!piece) return [];
    const asWritten: ChatInline[] = [{ kind: 'text', text: piece }];
    // Every second piece is what the expression has caught.
    if (index % 2 === 0) return asWritten;
    if (piece.startsWith('`')) return [{ kind: 'code', text: piece.slice(1, -1) }];
    if (piece.startsWith('[')) {
      const end = piece.indexOf('](');
      return [{ kind: 'link', text: piece.slice(1, end), address: piece.slice(end + 2, -1) }];
    }
    const isBold = piece.startsWith('**');
    const inner = isBold ? piece.slice(2, -2) : piece.slice(1, -1);
    // As in snake_case_names.
    const isInWord =
      piece.startsWith('_') &&
      (/\w$/.test(pieces[index - 1] ?? '') || /^\w/.test(pieces[index + 1] ?? ''));
    if (!isTight(inner) || isInWord) return asWritten;
    return [{ kind: isBold ? 'bold' : 'italic', text: inner }];
  });
}
