import type { z } from 'zod';
import { Refusal } from './answers';
import type { Call } from './call';

/** The JSON body of a call, in the shape that it must have; anything else is refused. */
export async function readJson<T extends z.ZodType>(call: Call, shape: T): Promise<z.infer<T>> {
  const text = (await call.readBody()).toString();
  let body: unknown;
  try {
    body = JSON.parse(text || '{}');
  } catch {
    throw new Refusal(400, { code: 'bad_json', message: 'The request body is not valid JSON' });
  }
  const result = shape.safeParse(body);
  if (result.success) return result.data;
  const field = result.error.issues[0]?.path.join('.') || 'body';
  const message = `Unable to validate ${field}: invalid format`;
  throw new Refusal(400, { code: 'validation_failed', message });
}
