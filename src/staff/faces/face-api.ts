import { tenantService } from '../../data/tenant-service';
import { installationSettings } from '../../platform/settings';
import type { Person } from '../person';

/** The service refused, or, without a status, never answered. */
export class FaceApiFailure extends Error {
  constructor(
    message: string,
    readonly status?: number,
    readonly code?: string,
  ) {
    super(message);
  }
}

const PATIENCE_MS = 15_000;
/** Pictures travel slowly. */
const PICTURE_PATIENCE_MS = 30_000;

async function readToken() {
  try {
    const { data } = await tenantService.getCurrentClient().auth.getSession();
    return data.session?.access_token;
  } catch {
    return undefined; // The service says itself that it needs one.
  }
}

async function requestHeaders() {
  const headers = new Headers({ 'X-API-Key': installationSettings().faceApiKey });
  const token = await readToken();
  const project = tenantService.getCurrentProjectRef();
  const slug = tenantService.getCurrentOrganizationSlug();
  if (token) headers.set('Authorization', `Bearer ${token}`);
  if (project) headers.set('X-Supabase-Project-Id', project);
  if (slug) headers.set('X-Organization-Slug', slug);
  return headers;
}

/** The log says where it failed, and never what was sent: that is a face and a sign-in. */
async function request(method: 'POST' | 'DELETE', path: string, body?: FormData) {
  const url = `${installationSettings().faceApiUrl.replace(/\/+$/, '')}/api/v1/biometrics${path}`;
  let answer: Response;
  let said: string;
  try {
    answer = await fetch(url, {
      method,
      headers: await requestHeaders(),
      body,
      signal: AbortSignal.timeout(body ? PICTURE_PATIENCE_MS : PATIENCE_MS),
    });
    said = await answer.text();
  } catch {
    console.warn('mokara Backend No Response:', method, path);
    throw new FaceApiFailure('No response');
  }
  if (answer.ok) return said;
  const { code, message, requestId } = readFailure(said);
  const id = requestId ?? answer.headers.get('X-Request-ID');
  console.error('mokara Backend Error:', answer.status, code, message, id && `(requestId: ${id})`);
  throw new FaceApiFailure(message ?? `Status ${answer.status}`, answer.status, code);
}

function readFailure(text: string): { code?: string; message?: string; requestId?: string } {
  try {
    return JSON.parse(text).error ?? {};
  } catch {
    return {};
  }
}

function formOf(picture: Blob, { kind, id }: Person) {
  const form = new FormData();
  form.append('image', picture, 'capture.jpg');
  form.append('subjectType', kind === 'member' ? 'member' : 'simple_user');
  form.append('subjectId', id);
  return form;
}

/** Knows people by their faces. Each picture is sent once, and kept nowhere. */
export const faceApi = {
  async enrollFace(picture: Blob, person: Person): Promise<string> {
    const { faceId } = JSON.parse(await request('POST', '/faces', formOf(picture, person)));
    if (!faceId) throw new Error('Failed to get faceId from the backend');
    return faceId;
  },

  /** `similarity` is a percentage; the service decides from which one on it is a match. */
  async searchFace(
    picture: Blob,
    person: Person,
  ): Promise<{ matched: boolean; similarity: number }> {
    return JSON.parse(await request('POST', '/searches', formOf(picture, person)));
  },

  async deleteFace(faceId: string) {
    await request('DELETE', `/faces/${encodeURIComponent(faceId)}`);
  },
};
