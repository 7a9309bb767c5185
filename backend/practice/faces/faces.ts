/*
 * Registers faces and answers searches for them without ever comparing pictures. A request passes
 * the checks for key and mood before the database is opened; then a DELETE removes a face, and a
 * POST has its form read and either adds a face or searches for one. Both work on rows that tie an
 * organization to a subject, so a search succeeds only after a registration with the same two
 * values.
 */
import { randomUUID } from 'node:crypto';
import { json } from '../../http/answers';
import type { PracticeCall, PracticeService } from '../practice';
import { forgetOldest, withPracticeTables } from '../practice-tables';

const refuse = (status: number, code: string, message: string) => {
  const requestId = randomUUID();
  return json(status, { error: { code, message, requestId } }, { 'x-request-id': requestId });
};

/**
 * `created_at` comes last and has a default, so the insert below can give just three values by
 * position. `forgetOldest` needs the column to tell which rows are old.
 */
const openFaces = withPracticeTables(`
  create schema if not exists practice;
  create table if not exists practice.faces (
    id text primary key,
    organization text not null,
    subject text not null
  );
  alter table practice.faces add column if not exists created_at timestamptz default now()`);

async function readForm({ headers, readBody }: PracticeCall) {
  // `Response` serves as the form parser here. It needs the original content type, which holds the
  // boundary between the parts of a multipart body.
  const form = await new Response(new Uint8Array(await readBody()), {
    headers: { 'content-type': headers['content-type'] ?? '' },
  }).formData();
  // A missing image, or a text field in its place, counts as size 0 and is refused like an empty
  // picture.
  const image = form.get('image');
  return {
    subject: `${form.get('subjectType')}:${form.get('subjectId')}`,
    size: image instanceof Blob ? image.size : 0,
  };
}

/**
 * Stands in for the service that knows people by their faces, and keeps no picture. It takes whoever
 * looks into the camera for the person they say they are, as long as that person has a face here. Told
 * to "miss", it recognises nobody; "blind", it sees no face at all; "busy", it is not available.
 */
export const faces: PracticeService = async (call) => {
  const { path, method, headers, mood, project } = call;
  if (!headers['x-api-key']) return refuse(401, 'UNAUTHORIZED', 'The key is missing.');
  if (mood === 'busy') return refuse(503, 'SERVICE_UNAVAILABLE', 'Told to be busy.');
  const database = await openFaces(project);
  const organization = String(headers['x-organization-slug'] ?? '');

  const face = /^api\/v1\/biometrics\/faces\/(.+)$/.exec(path)?.[1];
  if (method === 'DELETE' && face) {
    const { rowCount } = await database.query(
      'delete from practice.faces where id = $1 and organization = $2',
      [face, organization],
    );
    // No row is deleted when the face belongs to another organization, so that gets the same 404
    // as an unknown id.
    return rowCount ? { status: 204 } : refuse(404, 'NOT_FOUND', 'There is no such face.');
  }
  if (method !== 'POST') return refuse(404, 'NOT_FOUND', 'Nothing is served at this path.');

  const { subject, size } = await readForm(call);
  if (size === 0 || mood === 'blind')
    return refuse(422, 'VALIDATION_ERROR', 'There is no face to be seen.');
  if (path === 'api/v1/biometrics/faces') {
    const faceId = `practica-${randomUUID()}`;
    await database.query('insert into practice.faces values ($1, $2, $3)', [
      faceId,
      organization,
      subject,
    ]);
    await forgetOldest(database, 'faces');
    return json(200, { faceId });
  }
  if (path === 'api/v1/biometrics/searches') {
    const { rowCount } = await database.query(
      'select from practice.faces where organization = $1 and subject = $2 limit 1',
      [organization, subject],
    );
    // Being unknown is a 404; `miss` is a 200 with `matched: false`, and needs a registered face
    // too.
    if (!rowCount) return refuse(404, 'NOT_FOUND', 'This person has no face here.');
    const matched = mood !== 'miss';
    return json(200, { matched, similarity: matched ? 99.2 : 12.5 });
  }
  return refuse(404, 'NOT_FOUND', 'Nothing is served at this path.');
};
/** A picture. */
faces.limit = 1_000_000;
faces.moods = ['miss', 'blind', 'busy'];
