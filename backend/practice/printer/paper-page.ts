/*
 * Draws laid-out paper as HTML, and around it a whole page with buttons and a script. printerPage
 * turns each print into a section, paperToHtml its lines into blocks, and toSpan each run of
 * equal-looking letters into a box of the size it takes on paper. The buttons post a mood or a
 * column count, and the script reloads the page whenever the /prints stream sends a message.
 */
import { escapeHtml } from '../../http/html';
import type { Paper, Run } from './paper';
import type { Mood } from './practice-printer';
import { MOODS } from './practice-printer';

/** On paper as wide as it was then. */
export type Print = { at: Date; paper: Paper; columns: number };

/** Letters are stretched as a printer does it: twice as wide is not a larger font. */
function toSpan({ text, width, height, bold, small }: Run) {
  const letter = small ? 0.75 : 1;
  // A CSS scale changes how letters look but not the room they take, so the outer box reserves
  // that room in the paper's own font size. Two letters at double width get 2 * 2 * 1 = 4ch; four
  // small ones get 4 * 1 * 0.75 = 3ch.
  const box = `width:${text.length * width * letter}ch;height:${height * 1.25}em`;
  const look = `font-size:${letter}em;font-weight:${bold ? 700 : 400};scale:${width} ${height}`;
  return `<span class="box" style="${box}"><span style="${look}">${escapeHtml(text)}</span></span>`;
}

export const paperToHtml = (paper: Paper) =>
  paper
    .map((line) => {
      if (line === 'cut') return '<hr>';
      if (line === 'drawer') return '<p class="drawer">The cash drawer opens</p>';
      return `<div style="text-align:${line.align}">${line.runs.map(toSpan).join('')}</div>`;
    })
    .join('');

/**
 * The width comes from --columns, which printerPage sets on each section, so older prints keep
 * their width after a switch. The minimum height keeps a line without runs as tall as a printed
 * one.
 */
export const PAPER_STYLE = `
  .paper { background: #fff; color: #111; font: 14px/1.25 'DejaVu Sans Mono', Menlo, Consolas, monospace;
    width: calc(var(--columns) * 1ch); padding: 2ch 2ch 3ch; box-shadow: 0 1px 6px #0003; }
  .paper div { min-height: 1.25em; white-space: pre; }
  .box { display: inline-block; vertical-align: bottom; text-align: left; }
  .box > span { display: inline-block; transform-origin: 0 0; }
  .paper hr { border: 0; border-top: 1px dashed #999; margin: 0 -2ch; }
  .drawer { margin: .3em 0; padding: .2em 1ch; background: #e8f3ec; color: #14532d; font-family: system-ui; }
`;

/** What came out of the printer, the latest first. It looks again by itself. */
export const printerPage = (prints: Print[], mood: Mood, columns: number, port: number) =>
  `<!doctype html><html lang="en"><meta charset="utf-8"><title>Practice printer</title>
<meta name="viewport" content="width=device-width">
<style>
  body { margin: 0; background: #e7e5e4; color: #292524; font: 15px system-ui; }
  header { position: sticky; top: 0; z-index: 1; padding: 12px 20px; background: #fff; display: flex;
    flex-wrap: wrap; gap: 8px 20px; align-items: center; box-shadow: 0 1px 4px #0002; }
  form { display: flex; flex-wrap: wrap; gap: 6px; }
  button { font: inherit; padding: 8px 14px; border: 1px solid #d6d3d1; border-radius: 8px; background: #fff; }
  button[aria-pressed=true] { background: #292524; color: #fff; }
  main { display: flex; flex-wrap: wrap; gap: 24px; padding: 24px 20px; align-items: start; }
  time { display: block; margin-bottom: 6px; color: #57534e; }
  ${PAPER_STYLE}
</style>
<header><b>Port ${port}</b>${buttons('mood', MOODS, mood)}${buttons('columns', ['32', '48'], String(columns))}</header>
<main>${
    prints
      .toReversed()
      .map(
        ({ at, paper, columns: width }) =>
          `<section style="--columns:${width}"><time>${at.toLocaleTimeString('en-GB')}</time><div class="paper">${paperToHtml(paper)}</div></section>`,
      )
      .join('') || 'Nothing was printed yet.'
  }</main>
<script>
  const events = new EventSource('/prints');
  events.onmessage = () => location.reload();
</script>`;

/**
 * Labels for the column counts; a mood has no entry here and shows its own value.
 */
const NAMES: Record<string, string> = { 32: '58 mm', 48: '80 mm' };

/**
 * A click submits just the pressed button's name and value. The chosen value is compared as a
 * string, which is why the column count is converted before it is passed in.
 */
const buttons = (name: string, values: readonly string[], chosen: string) =>
  `<form method="post">${values
    .map(
      (value) =>
        `<button name="${name}" value="${value}" aria-pressed="${value === chosen}">${NAMES[value] ?? value}</button>`,
    )
    .join('')}</form>`;
