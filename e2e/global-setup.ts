import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, preview } from 'vite';
import type { TestProject } from 'vitest/node';
import { type Restaurant, startRestaurant } from './testing/start-restaurant';

declare module 'vitest' {
  interface ProvidedContext {
    galleryUrl: string;
    restaurant: Restaurant;
  }
}

const GALLERY = 'src/ui/gallery/index.html';

/** The page that shows the component kit is no part of the program, so it is built here. */
async function serveGallery() {
  const outDir = await mkdtemp(join(tmpdir(), 'mokara-gallery-'));
  await build({
    logLevel: 'error',
    build: { outDir, emptyOutDir: true, rollupOptions: { input: GALLERY } },
  });
  const server = await preview({
    logLevel: 'warn',
    build: { outDir },
    preview: { port: 0, host: '127.0.0.1' },
  });
  const [address] = server.resolvedUrls?.local ?? [];
  if (!address) throw new Error('The gallery has no address');
  return {
    url: new URL(GALLERY, address).href,
    close: async () => {
      await server.close();
      await rm(outDir, { recursive: true, force: true });
    },
  };
}

export default async function setup(project: TestProject) {
  const [gallery, { restaurant, close }] = await Promise.all([serveGallery(), startRestaurant()]);
  project.provide('galleryUrl', gallery.url);
  project.provide('restaurant', restaurant);
  return () => Promise.all([gallery.close(), close()]);
}
