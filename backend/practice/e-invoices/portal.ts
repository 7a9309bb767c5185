/*
 * Lets a browser see a company's documents without its key. `createToken` remembers which company
 * a new token belongs to, and `documentsPage` looks that token up in the posted form before it
 * reads and draws the documents. The tokens live in this process's memory, so a restart forgets
 * them.
 */
import { randomUUID } from 'node:crypto';
import type { Answer, Call } from '../../http/call';
import { escapeHtml } from '../../http/html';
import { documentsOf, statusOf } from './documents';

const REMEMBERED = 1000;

/** Which company a token opens the page for. */
const tokens = new Map<string, string>();

export function createToken(company: string) {
  const token = randomUUID();
  tokens.set(token, company);
  // A `Map` keeps the order of insertion, so its first key is the oldest token. Each call adds one
  // and drops at most one: the 1001st token pushes out the first.
  const oldest = tokens.keys().next().value;
  if (tokens.size > REMEMBERED && oldest !== undefined) tokens.delete(oldest);
  return { token, expiresIn: 900, refreshToken: randomUUID(), refreshExpiresIn: 3600 };
}

/** What the company has issued, as a page. */
export async function documentsPage(call: Call): Promise<Answer> {
  const form = new URLSearchParams((await call.readBody()).toString());
  const company = tokens.get(form.get('token') ?? '');
  const headers = { 'content-type': 'text/html; charset=utf-8' };
  if (!company) return { status: 401, headers, body: 'Vuelve a abrir esta página desde Mokara.' };

  const rows = (await documentsOf(call.project, company)).map((document) => {
    const { id, type, key, customer, total } = document;
    const cells = [id, type, customer ?? '', total, statusOf(document), key];
    // Each cell is escaped, since a customer's name is free text and could otherwise break the
    // table.
    return `<tr>${cells.map((cell) => `<td>${escapeHtml(cell)}</td>`).join('')}</tr>`;
  });
  return {
    status: 200,
    headers,
    body: `<!doctype html><html lang="es"><meta name="viewport" content="width=device-width">
<title>Documentos de práctica</title>
<style>body{font:16px system-ui;margin:2rem}td,th{padding:.4rem .8rem;text-align:left}b{color:#b00}</style>
<h1>Documentos electrónicos</h1><p><b>Servicio de práctica: nada de esto tiene validez fiscal.</b></p>
<table><tr><th>Documento<th>Tipo<th>Receptor<th>Total<th>Estado<th>Clave</tr>${rows.join('')}</table>`,
  };
}
