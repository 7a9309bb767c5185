import type { WebSocket } from 'ws';
import { z } from 'zod';
import { readCaller, TokenRefusal } from '../auth/tokens';
import type { Project } from '../project';
import type { Feed } from './feed';
import { type Listener, wishes } from './listener';

/** Longer than a sleeping browser tab waits between two signs of life. */
const SILENCE = 150_000;

/** Bytes kept for a client that asks for changes and reads none. */
const UNREAD = 32 * 1024 * 1024;

const message = z.tuple([
  z.string().nullable(),
  z.string().nullable(),
  z.string(),
  z.string(),
  z.record(z.string(), z.unknown()),
]);

const joinPayload = z.object({
  access_token: z.string().optional(),
  config: z.object({ postgres_changes: wishes.default([]) }).default({ postgres_changes: [] }),
});

/** Each change is compared with every wish. A register has some twenty. */
const LONGEST_WISH_LIST = 500;
const MOST_CHANNELS = 100;

class TooMuch extends Error {}

interface Channel extends Listener {
  joinRef: string | null;
}

/** Why a channel is refused; anything unexpected is logged and not told. */
function reasonOf(error: unknown) {
  if (error instanceof TokenRefusal || error instanceof TooMuch) return error.message;
  if (error instanceof z.ZodError) return 'Only filters like "column=eq.value" are understood';
  console.error(error);
  return 'The change feed is not available';
}

/** Speaks the channel protocol: lists of join reference, reference, topic, event and payload. */
export function serveConnection(project: Project, feed: Feed, socket: WebSocket, apiKey: string) {
  const channels = new Map<string, Channel>();
  const send = (...parts: unknown[]) => socket.send(JSON.stringify(parts));
  const silence = setTimeout(() => socket.terminate(), SILENCE);

  const close = (topic: string) => {
    const channel = channels.get(topic);
    if (channel) feed.leave(channel);
    channels.delete(topic);
    return channel;
  };

  /** The client joins again by itself, with the token that it has by then. */
  const breakOff = (topic: string, reason: string) => {
    const channel = close(topic);
    if (channel) send(channel.joinRef, null, topic, 'phx_error', { reason });
  };

  async function join(topic: string, joinRef: string | null, payload: unknown) {
    const { access_token, config } = joinPayload.parse(payload);
    const wanted = config.postgres_changes;
    const channel: Channel = {
      joinRef,
      caller: await readCaller(project, access_token ?? apiKey),
      wishes: wanted,
      tell: (numbers, event) => {
        if (socket.bufferedAmount > UNREAD) return socket.terminate();
        const head = JSON.stringify([joinRef, null, topic, 'postgres_changes']).slice(0, -1);
        socket.send(
          `${head},{"ids":${JSON.stringify(numbers.map((id) => id + 1))},"data":${event}}]`,
        );
      },
    };
    close(topic);
    const wishes = [...channels.values()].flatMap((other) => other.wishes);
    if (channels.size >= MOST_CHANNELS || wishes.length + wanted.length > LONGEST_WISH_LIST) {
      throw new TooMuch('This connection follows too much already');
    }
    channels.set(topic, channel);
    if (wanted.length > 0) await feed.join(channel);
    // Left again, or the connection closed, while the log was being opened.
    if (channels.get(topic) !== channel) feed.leave(channel);
    return {
      postgres_changes: wanted.map((wish, index) => ({
        ...wish,
        filter: wish.filter?.text,
        id: index + 1,
      })),
    };
  }

  async function renew(topic: string, payload: Record<string, unknown>) {
    const channel = channels.get(topic);
    if (channel) channel.caller = await readCaller(project, String(payload.access_token));
  }

  function closeExpired() {
    for (const [topic, { caller }] of channels) {
      if (Number(caller.claims.exp) < Date.now() / 1000) breakOff(topic, 'JWT expired');
    }
  }

  async function answer(data: string) {
    const [joinRef, ref, topic, event, payload] = message.parse(JSON.parse(data));
    const reply = (status: 'ok' | 'error', response: object) =>
      send(joinRef, ref, topic, 'phx_reply', { status, response });
    // At any sign of life: a client that sends no heartbeats must not hear on for ever.
    if (event !== 'access_token') closeExpired();
    switch (event) {
      case 'heartbeat':
        return reply('ok', {});
      case 'phx_join':
        return join(topic, joinRef, payload).then(
          (response) => reply('ok', response),
          (error) => {
            close(topic);
            reply('error', { reason: reasonOf(error) });
          },
        );
      case 'phx_leave':
        close(topic);
        reply('ok', {});
        return send(joinRef, null, topic, 'phx_close', {});
      case 'access_token':
        return renew(topic, payload).catch((error) => breakOff(topic, reasonOf(error)));
      default:
        return reply('error', { reason: `"${event}" is not supported` });
    }
  }

  socket.on('message', (data, isBinary) => {
    silence.refresh();
    // Binary messages are broadcasts between clients, which this backend does not pass on.
    if (!isBinary) answer(String(data)).catch(() => socket.close(1007, 'Not understood'));
  });
  socket.on('error', () => socket.terminate());
  socket.on('close', () => {
    clearTimeout(silence);
    for (const topic of [...channels.keys()]) close(topic);
  });
}
