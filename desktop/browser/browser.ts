/*
 * Starts a browser as a child process and speaks the DevTools protocol with it over two extra
 * pipes. `send` numbers each command and keeps its promise in `waiting` until the answer with that
 * number arrives; messages without a number go to `onEvent`. When the process ends, the open
 * promises are rejected before `onExit` is told.
 */
import { spawn } from 'node:child_process';
import type { Readable, Writable } from 'node:stream';
import type { ProtocolMapping } from 'devtools-protocol/types/protocol-mapping';

type Commands = ProtocolMapping.Commands;
type Events = ProtocolMapping.Events;

export type BrowserEvent = {
  [Name in keyof Events]: { method: Name; params: Events[Name][0]; sessionId?: string };
}[keyof Events];

interface Answer {
  id: number;
  result?: unknown;
  error?: { message: string };
}

/** An installed browser, steered through a pipe: no other program, and no web site, can reach it. */
export function startBrowser(
  program: string,
  args: string[],
  onEvent: (event: BrowserEvent) => void,
  onExit: (code: number | null) => void,
) {
  const waiting = new Map<
    number,
    { resolve: (result: never) => void; reject: (error: Error) => void }
  >();
  let lastId = 0;
  // The browser reads commands from descriptor 3 and writes to descriptor 4.
  const child = spawn(program, ['--remote-debugging-pipe', ...args], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'],
  });
  const toBrowser = child.stdio[3] as Writable;
  const fromBrowser = child.stdio[4] as Readable;

  let hasEnded = false;
  const end = (code: number | null) => {
    // Node may report both an error and an exit for one process, and `onExit` must hear of it
    // once.
    if (hasEnded) return;
    hasEnded = true;
    for (const { reject } of waiting.values()) reject(new Error('The browser has ended.'));
    onExit(code);
  };
  child.on('exit', end);
  child.on('error', (error) => {
    console.error(error.message);
    // A failed start counts as 0, which `browserShell` does not take for a crash, so it is not
    // tried again and again.
    end(0);
  });
  // Writing to a browser that has just gone is no error of ours: its exit says it all.
  toBrowser.on('error', () => {});

  const take = (message: BrowserEvent | Answer) => {
    if (!('id' in message)) {
      onEvent(message);
      return;
    }
    const call = waiting.get(message.id);
    waiting.delete(message.id);
    if (message.error) call?.reject(new Error(message.error.message));
    else call?.resolve(message.result as never);
  };

  // A zero byte ends each message, and a long one comes in many parts.
  let parts: Buffer[] = [];
  fromBrowser.on('data', (data: Buffer) => {
    let start = 0;
    for (let end = data.indexOf(0); end >= 0; end = data.indexOf(0, start)) {
      // Turned into text only when whole, since a part may end inside a character. If `A` arrives
      // first and then `B\0C`, `AB` is taken and `C` waits.
      const text = Buffer.concat([...parts, data.subarray(start, end)]).toString();
      parts = [];
      start = end + 1;
      take(JSON.parse(text));
    }
    parts.push(data.subarray(start));
  });

  return {
    send<Name extends keyof Commands>(
      method: Name,
      params?: Commands[Name]['paramsType'][0],
      sessionId?: string,
    ): Promise<Commands[Name]['returnType']> {
      return new Promise((resolve, reject) => {
        // Nothing would settle a promise added after the end.
        if (hasEnded) return reject(new Error('The browser has ended.'));
        const id = ++lastId;
        waiting.set(id, { resolve, reject });
        // Without a `sessionId` the key drops out of the JSON, and the command goes to the browser
        // itself.
        toBrowser.write(`${JSON.stringify({ id, method, params, sessionId })}\0`);
      });
    },
  };
}
