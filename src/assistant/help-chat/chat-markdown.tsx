/*
 * Turns the assistant's markdown into React elements. parseChatMarkdown cuts the text into blocks,
 * each block becomes a heading, a list or a paragraph, and the text within goes through
 * parseChatInline for bold, italic, code and links. A list item that has children draws them as a
 * further list inside itself. Text reaches the page only as React children, which React escapes,
 * so HTML in a reply is shown as it was typed.
 */
import { createElement, Fragment, type ReactNode } from 'react';
import { type ChatInline, parseChatInline } from './parse-chat-inline';
import { type ChatBlock, type ChatListItem, parseChatMarkdown } from './parse-chat-markdown';

/** They never change places, so they need no names. */
const inOrder = (nodes: ReactNode[]) => createElement(Fragment, null, ...nodes);

/** What the assistant writes, as elements: its text can never become a part of the page. */
export const ChatMarkdown = ({ content }: { content: string }) => (
  <div className="grid gap-2 [overflow-wrap:anywhere]">
    {inOrder(parseChatMarkdown(content).map(renderChatBlock))}
  </div>
);

function renderChatBlock(block: ChatBlock) {
  if (block.kind === 'list') return <div>{renderChatList(block.items)}</div>;
  if (block.kind === 'heading') {
    return <h4 className="font-semibold text-sm">{renderChatInline(block.text)}</h4>;
  }
  // A paragraph keeps its line breaks: the first line stands bare and each later one follows a br,
  // so three lines give two of them.
  const [first = '', ...others] = block.lines;
  return (
    <p>
      {renderChatInline(first)}
      {inOrder(
        others.map((line) => (
          <>
            <br />
            {renderChatInline(line)}
          </>
        )),
      )}
    </p>
  );
}

/** Neighbours of one kind make a list; numbers go on where the assistant has left off. */
function renderChatList(items: ChatListItem[]) {
  const isOrdered = (item: ChatListItem) => item.number !== undefined;
  const runs: ChatListItem[][] = [];
  for (const item of items) {
    const run = runs.at(-1);
    // The first item speaks for its run, since others join only if they are of its kind. Items 1,
    // 2, a bullet and 3 make three runs, and the last begins at 3.
    if (run?.[0] && isOrdered(run[0]) === isOrdered(item)) run.push(item);
    else runs.push([item]);
  }
  return inOrder(runs.map(renderRun));
}

function renderRun(run: ChatListItem[]) {
  const start = run[0]?.number;
  const look = 'grid gap-1 pl-5 marker:text-muted-foreground';
  if (start === undefined) {
    return <ul className={`${look} list-disc`}>{inOrder(run.map((item) => renderItem(item)))}</ul>;
  }
  // An item gets a value of its own only where its number departs from plain counting. A run of 3,
  // 4, 7 starts at 3, and just the last item is given one, as 3 + 2 is 5 and not 7.
  const items = run.map((item, place) =>
    renderItem(item, item.number === start + place ? undefined : item.number),
  );
  return (
    <ol start={start} className={`${look} list-decimal`}>
      {inOrder(items)}
    </ol>
  );
}

const renderItem = ({ text, children }: ChatListItem, ownNumber?: number) => (
  <li value={ownNumber}>
    {renderChatInline(text)}
    {children.length > 0 && <div className="mt-1">{renderChatList(children)}</div>}
  </li>
);

const renderChatInline = (text: string) => inOrder(parseChatInline(text).map(renderPiece));

function renderPiece({ kind, text, address }: ChatInline) {
  if (kind === 'bold') return <strong>{text}</strong>;
  if (kind === 'italic') return <em>{text}</em>;
  if (kind === 'code') {
    return <code className="rounded bg-muted px-1 font-mono text-[0.9em]">{text}</code>;
  }
  if (kind === 'link') {
    // The expression in parseChatInline catches http and https addresses only, so no other scheme
    // comes this far.
    return (
      <a href={address} target="_blank" rel="noopener noreferrer" className="underline">
        {text}
      </a>
    );
  }
  return text;
}
