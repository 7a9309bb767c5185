import { installationSettings } from '../platform/settings';
import { useAuthStore } from '../session/auth-store';
import { refreshSession } from '../session/refresh-session';

/** The service is given with or without the "/api" that all its paths begin with. */
export const normalizeAiAddress = (address: string) =>
  address
    .trim()
    .replace(/\/+$/, '')
    .replace(/\/api$/, '');

export const buildAiApiPath = (slug: string, path: string) =>
  `/api/${encodeURIComponent(slug)}/${path.replace(/^\/+|\/+$/g, '')}`;

export const buildAiApiUrl = (slug: string, path: string) =>
  normalizeAiAddress(installationSettings().aiApiUrl) + buildAiApiPath(slug, path);

/** Asks in the name of whoever is signed in, and once more when the sign-in had to be renewed. */
export async function fetchAsMember(url: RequestInfo | URL, init: RequestInit = {}) {
  const ask = () => {
    const headers = new Headers(init.headers);
    const token = useAuthStore.getState().session?.access_token;
    if (token) headers.set('Authorization', `Bearer ${token}`);
    return fetch(url, { ...init, headers });
  };
  const answer = await ask();
  const isRefused = answer.status === 401 && !init.signal?.aborted;
  return isRefused && (await refreshSession()) ? ask() : answer;
}

/** A model thinks for a while; a service that never answers must not keep the dialog busy. */
const PATIENCE_MS = 120_000;

export const aiClient = {
  async post<Answer>(slug: string, path: string, body: object): Promise<Answer> {
    const answer = await fetchAsMember(buildAiApiUrl(slug, path), {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
      signal: AbortSignal.timeout(PATIENCE_MS),
    }).catch((error) => {
      console.warn('AI API No Response:', error);
      throw error;
    });
    if (answer.ok) return answer.json();
    console.error('AI API Error:', answer.status, await answer.text());
    throw new Error(`The AI service answered with status ${answer.status}`);
  },
};
