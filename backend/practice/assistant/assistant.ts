/*
 * Answers practice calls for a chat and for stock insights. Each call passes the sign-in check
 * first, then the mood, and then its path decides: a chat streams a prepared reply, insights come
 * back as JSON, and other paths get a 404. The mood 'refuse' applies before the body is read,
 * while 'break off' matters to the chat alone.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { createUIMessageStream, JsonToSseTransformStream, UI_MESSAGE_STREAM_HEADERS } from 'ai';
import { decodeJwt } from 'jose';
import { z } from 'zod';
import { BrokenLine, json } from '../../http/answers';
import { readJson } from '../../http/json-body';
import type { PracticeCall, PracticeService } from '../practice';
import { insightsFor } from './insights';
import { replyTo } from './replies';

const WORD_MS = 25;

const questionShape = z.object({
  messages: z.array(
    z.object({ role: z.string(), parts: z.array(z.object({ text: z.string().optional() })) }),
  ),
});

/** Word by word, as a model writes. */
const stream = (reply: string) =>
  createUIMessageStream({
    execute: async ({ writer }) => {
      writer.write({ type: 'text-start', id: 'reply' });
      // Splits behind each whitespace character and leaves it in the piece, so the deltas joined
      // together give the reply unchanged.
      for (const delta of reply.split(/(?<=\s)/)) {
        writer.write({ type: 'text-delta', id: 'reply', delta });
        await pause(WORD_MS);
      }
      writer.write({ type: 'text-end', id: 'reply' });
    },
  }).pipeThrough(new JsonToSseTransformStream());

/**
 * Lets eight parts through and throws at the ninth. The text-start event counts as one, so at most
 * seven words get out.
 */
async function* breakingOff(parts: AsyncIterable<string>) {
  let count = 0;
  for await (const part of parts) {
    if (++count > 8) throw new BrokenLine();
    yield part;
  }
}

async function chat(call: PracticeCall) {
  const { messages } = await readJson(call, questionShape);
  const question = messages.findLast(({ role }) => role === 'user')?.parts ?? [];
  const parts = stream(replyTo(question.map(({ text = '' }) => text).join('')));
  const body = call.mood === 'break off' ? breakingOff(parts) : parts;
  return { status: 200, headers: UI_MESSAGE_STREAM_HEADERS, body };
}

function isSignedIn({ headers }: PracticeCall) {
  try {
    // Without a header decodeJwt gets an empty string and throws, which the catch turns into "not
    // signed in". A token without exp counts as expired. The division is needed because exp is in
    // seconds.
    const { exp = 0 } = decodeJwt(headers.authorization?.replace('Bearer ', '') ?? '');
    return exp > Date.now() / 1000;
  } catch {
    return false;
  }
}

/** Stands in for the service that answers questions; no model is behind it, only a few fixed texts. */
export const assistant: PracticeService = async (call) => {
  if (!isSignedIn(call)) return json(401, { error: 'Unauthorized' });
  if (call.mood === 'refuse') {
    return json(400, { error: 'Invalid message', details: ['Práctica: pregunta no admitida.'] });
  }
  if (/^api\/[^/]+\/chat$/.test(call.path)) return chat(call);
  if (/^api\/[^/]+\/inventory-insights$/.test(call.path)) {
    const dates = z.object({ startDate: z.string(), endDate: z.string() });
    return json(200, { insights: insightsFor(await readJson(call, dates)) });
  }
  return json(404, {});
};
assistant.moods = ['refuse', 'break off'];
