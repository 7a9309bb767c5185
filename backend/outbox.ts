import { randomUUID } from 'node:crypto';
import { mkdir, readdir, readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { inTurn } from '../src/platform/turns';
import type { Project } from './project';

export interface Mail {
  /** Sent again under the same one, because an answer was lost, it stays one mail. */
  id?: string;
  to: string[];
  subject: string;
  text: string;
  /** The same as a page. */
  html?: string;
}

const folderOf = (project: Pick<Project, 'folder'>) => join(project.folder, 'outbox');

let sent = 0;

const part = (type: string, content: string) =>
  [`Content-Type: ${type}; charset=utf-8`, 'Content-Transfer-Encoding: 8bit', '', content, ''].join(
    '\n',
  );

/** Programs show the last part that they understand. */
function bodyOf({ text, html }: Mail) {
  if (html === undefined) return part('text/plain', text);
  // Nobody can write it into a note, and so end the part.
  const boundary = randomUUID();
  return [
    `Content-Type: multipart/alternative; boundary="${boundary}"`,
    '',
    `--${boundary}`,
    part('text/plain', text),
    `--${boundary}`,
    part('text/html', html),
    `--${boundary}--`,
    '',
  ].join('\n');
}

const oneLine = (text: string) => text.replace(/\s+/g, ' ').trim();

/** Nothing leaves the machine: a mail becomes a file that any mail program opens. */
export const sendMail = (project: Project, mail: Mail) =>
  inTurn(mail.id ? [mail.id] : [], () => writeMail(folderOf(project), mail));

async function writeMail(folder: string, mail: Mail) {
  await mkdir(folder, { recursive: true, mode: 0o700 });
  const ending = mail.id ? `-${mail.id}` : '';
  if (ending && (await readdir(folder)).some((name) => name.endsWith(`${ending}.eml`))) return;
  const sentAt = new Date();
  const letter = [
    `Date: ${sentAt.toUTCString()}`,
    `To: ${mail.to.map(oneLine).join(', ')}`,
    `Subject: ${oneLine(mail.subject)}`,
    'MIME-Version: 1.0',
    bodyOf(mail),
  ].join('\n');
  // Sorted by name is sorted by time, for two mails of one moment too.
  const name = `${sentAt.toISOString().replaceAll(':', '-')}-${String(++sent).padStart(6, '0')}${ending}`;
  // Under its name only when complete: whoever watches the folder never reads half a mail.
  await writeFile(join(folder, `${name}.part`), letter, { mode: 0o600 });
  await rename(join(folder, `${name}.part`), join(folder, `${name}.eml`));
}

/** The mails sent so far, the oldest first, as their whole text. */
export async function readOutbox(project: Pick<Project, 'folder'>) {
  const folder = folderOf(project);
  const names = await readdir(folder).catch((error: NodeJS.ErrnoException) => {
    if (error.code === 'ENOENT') return [];
    throw error;
  });
  const mails = names.filter((name) => name.endsWith('.eml')).sort();
  return Promise.all(mails.map((name) => readFile(join(folder, name), 'utf8')));
}
