import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import type { Answer } from './http/call';

const types: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webmanifest': 'application/manifest+json',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

const isMissing = (error: unknown) =>
  error instanceof Error &&
  'code' in error &&
  ['ENOENT', 'EISDIR', 'ENOTDIR'].includes(String(error.code));

/**
 * The built page. Paths without a file are the page's own routes; `installation` tells it where
 * the registry is, which is known only when the backend runs.
 */
export function servePage(folder: string, installation: object) {
  const settings = JSON.stringify(installation).replaceAll('<', '\\u003c');
  const head = `<script id="installation" type="application/json">${settings}</script></head>`;

  const index = async (): Promise<Answer> => {
    const html = await readFile(join(folder, 'index.html'), 'utf8');
    return {
      status: 200,
      headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-cache' },
      body: html.replace('</head>', () => head),
    };
  };

  return async (path: string): Promise<Answer> => {
    // Zero bytes go first: what looks like a name with them may be ".." without.
    const name = normalize(decodeURIComponent(path).replaceAll('\0', ''));
    const type = types[extname(name)];
    if (!type || name === '/index.html') return index();
    try {
      // The build puts a hash into the names below assets, so those never change.
      const isFixed = name.startsWith('/assets/');
      return {
        status: 200,
        headers: {
          'content-type': type,
          'cache-control': isFixed ? 'public, max-age=31536000, immutable' : 'no-cache',
        },
        body: await readFile(join(folder, name)),
      };
    } catch (error) {
      if (!isMissing(error)) throw error;
      return { status: 404, headers: { 'content-type': 'text/plain' }, body: 'Not found' };
    }
  };
}
