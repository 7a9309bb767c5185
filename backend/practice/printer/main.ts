/*
 * Runs two local servers that share memory: a practice printer that takes raw jobs, and a web page
 * that shows them. A job reaches onJob, which lays it out, keeps it in prints and signals the open
 * pages over their event streams; a page then reloads and is drawn from prints again. The buttons
 * on the page post to obey, which changes the printer's mood or the column count for later jobs.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { paperText, printOnPaper } from './paper';
import { type Print, printerPage } from './paper-page';
import { MOODS, startPracticePrinter } from './practice-printer';

/** A thermal printer for people without one: its paper is a page in the browser. */
const PRINTER_PORT = Number(process.env.PRINTER_PORT || 9100);
const PAGE_PORT = Number(process.env.PAPER_PORT || PRINTER_PORT + 1);
const KEPT_PRINTS = 50;

const prints: Print[] = [];
const watchers = new Set<ServerResponse>();
let columns = 48;

function onJob(bytes: Uint8Array) {
  try {
    const paper = printOnPaper(bytes, columns);
    // Makes room before the push: with 50 kept, 50 - 50 + 1 drops one; with 10, the count is
    // negative and splice removes nothing. A job that printOnPaper refuses never gets this far.
    prints.splice(0, prints.length - KEPT_PRINTS + 1);
    prints.push({ at: new Date(), paper, columns });
    console.log(`\n${paperText(paper, columns)}`);
    for (const watcher of watchers) watcher.write('data: new\n\n');
  } catch (error) {
    console.error(error instanceof Error ? error.message : error);
  }
}

async function obey(request: IncomingMessage) {
  // Another site in the same browser could post here too.
  if (request.headers.origin !== `http://${request.headers.host}`) return;
  const wish = new URLSearchParams(await text(request));
  const mood = MOODS.find((known) => known === wish.get('mood'));
  if (mood) await printer.setMood(mood);
  if (wish.has('columns')) columns = wish.get('columns') === '32' ? 32 : 48;
}

const printer = await startPracticePrinter({ port: PRINTER_PORT, onJob });

createServer(async (request, response) => {
  if (request.url === '/prints') {
    // The newline makes Node send the headers at once, so the browser has an open stream before
    // any job arrives.
    response.writeHead(200, { 'content-type': 'text/event-stream' }).write('\n');
    watchers.add(response);
    response.on('close', () => watchers.delete(response));
  } else if (request.method === 'POST') {
    await obey(request);
    response.writeHead(303, { location: '/' }).end();
  } else {
    const page = printerPage(prints, printer.mood(), columns, printer.port);
    response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' }).end(page);
  }
}).listen(PAGE_PORT, '127.0.0.1', () => {
  console.log(
    `A printer at 127.0.0.1, port ${printer.port}. Its paper: http://localhost:${PAGE_PORT}`,
  );
});
