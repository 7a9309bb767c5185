import { escapeHtml } from '../http/html';
import type { Mail } from '../outbox';

export type Tone = 'good' | 'high' | 'low';

/** An amount, or a row of them under the headings of its section. */
type Row = { label: string; values: (string | { text: string; tone: Tone })[]; isStrong?: boolean };

export type Section = { title?: string; headings?: string[]; rows: Row[] };

/** What a mail says, for programs that show pages and for those that show plain text. */
export type MailPage = {
  to: string[];
  subject: string;
  from: string;
  title: string;
  subtitle: string;
  verdict: { text: string; tone: Tone };
  sections: Section[];
  notes: [label: string, text: string][];
};

const textOf = (value: Row['values'][number]) => (typeof value === 'string' ? value : value.text);

const toText = ({ from, title, subtitle, verdict, sections, notes }: MailPage) =>
  [
    `${from}\n${title}\n${subtitle}`,
    verdict.text,
    ...sections.map(({ title: heading, headings = [], rows }) =>
      [
        ...(heading ? [heading.toUpperCase()] : []),
        ...rows.map(({ label, values }) => {
          const named = values.map((value, index) =>
            [headings[index], textOf(value)].filter(Boolean).join(' '),
          );
          return `${label}: ${named.join(', ')}`;
        }),
      ].join('\n'),
    ),
    ...notes.map(([label, text]) => `${label}: ${text}`),
  ].join('\n\n');

const INK: Record<Tone, string> = { good: '#1d6b3c', high: '#8a5300', low: '#b3261e' };
const GROUND: Record<Tone, string> = { good: '#e3f1e7', high: '#fbeed6', low: '#fbe4e2' };

// Mail programs know tables and styles on the element itself, and little else.
const CELL = 'padding:7px 0;border-top:1px solid #e7e2da;font-size:14px;line-height:20px;';

function cell(value: Row['values'][number], isStrong?: boolean) {
  const ink = typeof value === 'string' ? '#1f1b16' : INK[value.tone];
  const weight = isStrong || typeof value !== 'string' ? 600 : 400;
  return `<td align="right" style="${CELL}padding-left:12px;white-space:nowrap;color:${ink};font-weight:${weight}">${escapeHtml(textOf(value))}</td>`;
}

const row = ({ label, values, isStrong }: Row) =>
  `<tr><td style="${CELL}color:${isStrong ? '#1f1b16;font-weight:600' : '#5f574c'}">${escapeHtml(label)}</td>${values
    .map((value) => cell(value, isStrong))
    .join('')}</tr>`;

const section = ({ title = '', headings = [], rows }: Section) => `
<table role="presentation" width="100%" cellpadding="0" cellspacing="0" style="margin-top:24px">
<tr><td style="padding-bottom:6px;font-size:15px;font-weight:600">${escapeHtml(title)}</td>${headings
  .map(
    (heading) =>
      `<td align="right" style="padding:0 0 6px 12px;font-size:12px;color:#5f574c">${escapeHtml(heading)}</td>`,
  )
  .join('')}</tr>
${rows.map(row).join('\n')}
</table>`;

const toHtml = ({ from, title, subtitle, verdict, sections, notes }: MailPage) => `<!doctype html>
<html lang="es">
<head><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${escapeHtml(title)}</title></head>
<body style="margin:0;background:#f5f3ee;color:#1f1b16;font-family:-apple-system,'Segoe UI',Roboto,Helvetica,Arial,sans-serif">
<table role="presentation" width="100%" cellpadding="0" cellspacing="0"><tr><td align="center" style="padding:20px 10px">
<table role="presentation" width="100%" cellpadding="0" cellspacing="0" style="max-width:560px;background:#ffffff;border:1px solid #e7e2da;border-radius:10px"><tr><td style="padding:22px 20px">
<div style="font-size:13px;color:#5f574c">${escapeHtml(from)}</div>
<h1 style="margin:4px 0 2px;font-size:22px;line-height:28px">${escapeHtml(title)}</h1>
<div style="font-size:14px;color:#5f574c">${escapeHtml(subtitle)}</div>
<div style="margin-top:16px;padding:12px 14px;border-radius:8px;font-size:17px;font-weight:600;color:${INK[verdict.tone]};background:${GROUND[verdict.tone]}">${escapeHtml(verdict.text)}</div>
${sections.map(section).join('\n')}
${notes
  .map(
    ([label, text]) =>
      `<div style="margin-top:20px;padding:12px 14px;border-radius:8px;background:#f5f3ee;font-size:14px;line-height:20px"><b>${escapeHtml(label)}</b><br><span style="white-space:pre-line">${escapeHtml(text)}</span></div>`,
  )
  .join('\n')}
</td></tr></table>
</td></tr></table>
</body>
</html>`;

export const toMail = (page: MailPage): Mail => ({
  to: page.to,
  subject: page.subject,
  text: toText(page),
  html: toHtml(page),
});
