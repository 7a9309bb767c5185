import { randomUUID } from 'node:crypto';
import { mkdir, readFile, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { DatabaseError } from 'pg';
import { queryAs } from '../database/query-as';
import { Refusal } from '../http/answers';
import type { Caller } from '../http/call';
import type { Project } from '../project';
import type { UploadedFile } from './uploaded-file';

/** Where a file is, as people name it. On the disk its id is its name, so no path leads astray. */
export interface Place {
  bucket: string;
  name: string;
}

interface Bucket {
  public: boolean;
  file_size_limit: string | null;
  allowed_mime_types: string[] | null;
}

const folderOf = (project: Project) => join(project.folder, 'files');

export const notFound = (what: 'Bucket' | 'Object') =>
  new Refusal(404, { code: 'not_found', message: `${what} not found` });

async function readBucket(project: Project, id: string) {
  const { rows } = await project.owner.query<Bucket>(
    'select public, file_size_limit, allowed_mime_types from storage.buckets where id = $1',
    [id],
  );
  if (rows[0]) return rows[0];
  throw notFound('Bucket');
}

const isAllowed = (type: string, allowed: string[]) =>
  allowed.some((pattern) =>
    pattern.endsWith('/*') ? type.startsWith(pattern.slice(0, -1)) : type === pattern,
  );

function requireFit({ content, type }: UploadedFile, bucket: Bucket) {
  const limit = Number(bucket.file_size_limit ?? Number.POSITIVE_INFINITY);
  if (content.length > limit) {
    const message = 'The object exceeded the maximum allowed size';
    throw new Refusal(413, { code: 'Payload too large', message });
  }
  const [plainType = ''] = type.split(';');
  if (bucket.allowed_mime_types && !isAllowed(plainType, bucket.allowed_mime_types)) {
    const message = `mime type ${plainType} is not supported`;
    throw new Refusal(415, { code: 'invalid_mime_type', message });
  }
}

function explain(error: unknown) {
  if (!(error instanceof DatabaseError)) return error;
  if (error.code === '23505') {
    return new Refusal(409, { code: 'Duplicate', message: 'The resource already exists' });
  }
  if (error.code === '42501') {
    return new Refusal(403, { code: 'Unauthorized', message: error.message });
  }
  return error;
}

/** The policies on storage.objects decide, since the caller's own hand writes the row. */
const addRow = (
  project: Project,
  caller: Caller,
  [id, { bucket, name }, metadata]: [id: string, Place, metadata: object],
  accept?: () => void,
) =>
  queryAs(
    project,
    caller,
    {
      text: `insert into storage.objects (id, bucket_id, name, metadata)
        values ($1::uuid, $2::text, $3::text, $4::jsonb)`,
      values: [id, bucket, name, JSON.stringify(metadata)],
    },
    accept,
  );

/** Tried out and undone, before a photo is read from somebody who may not add it. */
export async function requireRightToAdd(project: Project, caller: Caller, place: Place) {
  await readBucket(project, place.bucket);
  const undo = new Error('Only tried out');
  await addRow(project, caller, [randomUUID(), place, {}], () => {
    throw undo;
  }).catch((error) => {
    if (error !== undo) throw explain(error);
  });
}

export async function addFile(project: Project, caller: Caller, place: Place, file: UploadedFile) {
  requireFit(file, await readBucket(project, place.bucket));
  const id = randomUUID();
  const path = join(folderOf(project), id);
  await mkdir(folderOf(project), { recursive: true, mode: 0o700 });
  try {
    await writeFile(path, file.content, { mode: 0o600, flush: true });
    const { content, type, cacheControl } = file;
    const metadata = { size: content.length, mimetype: type, cacheControl };
    await addRow(project, caller, [id, place, metadata]);
  } catch (error) {
    await rm(path, { force: true });
    throw explain(error);
  }
  return id;
}

export async function mayRead(project: Project, caller: Caller, { bucket, name }: Place) {
  const { rowCount } = await queryAs(project, caller, {
    text: 'select id from storage.objects where bucket_id = $1::text and name = $2::text',
    values: [bucket, name],
  });
  return rowCount === 1;
}

export async function readStored(project: Project, { bucket, name }: Place) {
  const { rows } = await project.owner.query<{
    id: string;
    metadata: { mimetype: string; cacheControl: string };
  }>('select id, metadata from storage.objects where bucket_id = $1 and name = $2', [bucket, name]);
  if (!rows[0]) throw notFound('Object');
  return { ...rows[0].metadata, content: await readFile(join(folderOf(project), rows[0].id)) };
}

export const isPublic = async (project: Project, bucket: string) =>
  (await readBucket(project, bucket)).public;
