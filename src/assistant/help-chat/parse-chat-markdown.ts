/**
 * Cuts the assistant's text into headings, paragraphs and lists, line by line. parseChatMarkdown
 * gathers neighbouring lines of one kind, and closes the group at a blank line, a heading or a
 * line of the other kind. List items are gathered flat with their level, and nestChatListItems
 * makes a tree of them when the list closes.
 */
export type ChatListItem = {
  /** Only on an ordered item. */
  number?: number;
  text: string;
  children: ChatListItem[];
};

export type ChatBlock =
  | { kind: 'heading'; text: string }
  | { kind: 'paragraph'; lines: string[] }
  | { kind: 'list'; items: ChatListItem[] };

type FlatItem = { level: number; number?: number; text: string };

const MAX_CHAT_LIST_DEPTH = 6;

/**
 * A space must follow the mark, so "1.5 kg" and "**bold**" remain text.
 */
const LIST_ITEM = /^(\s*)(?:(\d+)[.)]|[-*+])\s+(.*)$/;

function parseItem(line: string): FlatItem | undefined {
  const [, indent = '', digits, text = ''] = LIST_ITEM.exec(line) ?? [];
  if (!LIST_ITEM.test(line)) return undefined;
  // A tab counts as two spaces and an odd space is lost: five spaces give level 2.
  const level = Math.floor(indent.replaceAll('\t', '  ').length / 2);
  return { level, text, ...(digits && { number: Number(digits) }) };
}

/** An item is at most one level deeper than the one before it. */
export function nestChatListItems(flat: FlatItem[]): ChatListItem[] {
  const top: ChatListItem[] = [];
  const ancestors: ChatListItem[] = [];
  for (const { level, ...item } of flat) {
    // Cutting the length drops the ancestors at this level or deeper, and the last one left is the
    // parent. With levels 0, 3, 1 the second item goes into the first despite its 3, and the third
    // goes there too, beside it. At most six ancestors stay, so anything deeper lines up on the
    // seventh level.
    ancestors.length = Math.min(level, ancestors.length, MAX_CHAT_LIST_DEPTH);
    const nested = { ...item, children: [] };
    (ancestors.at(-1)?.children ?? top).push(nested);
    ancestors.push(nested);
  }
  return top;
}

/** The few marks that the assistant writes with. Everything else is text. */
export function parseChatMarkdown(text: string): ChatBlock[] {
  const blocks: ChatBlock[] = [];
  let lines: string[] = [];
  let items: FlatItem[] = [];
  const close = () => {
    if (lines.length > 0) blocks.push({ kind: 'paragraph', lines });
    if (items.length > 0) blocks.push({ kind: 'list', items: nestChatListItems(items) });
    // New arrays, because the paragraph just pushed still holds the old one.
    lines = [];
    items = [];
  };
  for (const line of text.split(/\r\n|\r|\n/)) {
    const [heading, title = ''] = /^###\s+(.*)$/.exec(line) ?? [];
    const item = parseItem(line);
    // This has to come before the heading is pushed, or the heading would land above the text that
    // precedes it.
    if (heading !== undefined || !line.trim()) close();
    if (heading !== undefined) blocks.push({ kind: 'heading', text: title });
    else if (item) {
      if (lines.length > 0) close();
      items.push(item);
    } else if (line.trim()) {
      if (items.length > 0) close();
      lines.push(line);
    }
  }
  // No line follows the last group to close it.
  close();
  return blocks;
}
