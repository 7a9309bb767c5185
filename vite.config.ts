import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import tailwindcss from '@tailwindcss/vite';
import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin } from 'vite';

/** Puts the service worker beside the page, with the list of the files that the page consists of. */
const serviceWorker: Plugin = {
  name: 'service-worker',
  apply: 'build',
  generateBundle: {
    // The build drops some of its files at the very end.
    order: 'post',
    handler(_options, bundle) {
      const names = Object.keys(bundle).filter((name) => name.startsWith('assets/'));
      const files = JSON.stringify(names.map((name) => `/${name}`));
      const path = join(import.meta.dirname, 'src/app/service-worker/service-worker.js');
      const source = `const FILES = ${files};\n${readFileSync(path, 'utf8')}`;
      this.emitFile({ type: 'asset', fileName: 'service-worker.js', source });
    },
  },
};

export default defineConfig({
  plugins: [react(), tailwindcss(), serviceWorker],
  build: { outDir: 'dist/page', target: 'es2022' },
});
