import { z } from 'zod';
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
  // `validate` stops at the first fault: to collect those of a long list would keep every order waiting.
  if (shape.validate(body)) return shape.parse(body);
  const fields = shape instanceof z.ZodObject ? Object.entries<z.ZodType>(shape.shape) : [];
  const [field = 'body'] = fields.find(([name, part]) => !part.validate(Object(body)[name])) ?? [];
  const message = `Unable to validate ${field}: invalid format`;
  throw new Refusal(400, { code: 'validation_failed', message });
}
